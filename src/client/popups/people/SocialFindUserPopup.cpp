#include "client/popups/people/SocialFindUserPopup.h"

#include "client/popups/kit/Popups.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiInputUserIdField.h"
#include "client/ui/UiText.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/people/SocialWaits.h"

namespace Olvo {

COMPONENT(SocialFindUserPopup, VisitingPopup);

void SocialFindUserPopup::Awake() {
    buttonFind->OnClick([this] { OnFindButton(); });
}

void SocialFindUserPopup::OnFindButton() {
    textErrorMessage->SetText("");
    const int id = inputUserIdField->GetInputId();
    if (id < 1) return;
    if (int(std::to_string(id).size()) != inputUserIdField->MaxCharacters())
        textErrorMessage->SetTextFromKey("popup_social_mes_find_error_digits");
    else if (id == LocalSaveDataService::GetUserId())
        textErrorMessage->SetTextFromKey("popup_social_mes_find_error_self");
    else StartRoutine(FindUser(id));
}

Routine SocialFindUserPopup::FindUser(int userId) {
    const WaitForGetProfile found(userId);
    {
        const LoadingBlock block;
        co_await WaitFor(&found);
    }
    if (!found.Profile()) textErrorMessage->SetTextFromKey("popup_social_mes_find_error_not_found");
    else if (found.Profile()->isPrivate) Popups::Tell("popup_social_unfollow_alert_body");
    else Visit(found.Profile());
}

}  // namespace Olvo
