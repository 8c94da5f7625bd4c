#include "client/popups/people/UiProfileButton.h"

#include "client/popups/people/ProfileFace.h"
#include "client/popups/people/VisitingPopup.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/station/SocialStationService.h"

namespace Olvo {

COMPONENT(UiProfileButton, Component);

void UiProfileButton::Init(SocialService::Profile profile, SocialService::ProfileListType listType) {
    profileData = std::move(profile);
    face->Show(*profileData);
    badgeImage->SetActive(IsHelpRequested());
    lockImage->SetActive(profileData->isPrivate);
    loading->SetActive(false);
    button->GetNode().SetActive(true);
    button->OnClick([this, listType] {
        GetNode().GetAbove<VisitingPopup>()->Visit(profileData, SocialService::GetProfileList(listType));
    });
    subscriptions += SocialStationService::OnHelpRequestChanged.Subscribe([this](int userId, bool isHelpRequested) {
        if (userId == UserId()) badgeImage->SetActive(profileData->isHelpRequested = isHelpRequested);
    });
}

}  // namespace Olvo
