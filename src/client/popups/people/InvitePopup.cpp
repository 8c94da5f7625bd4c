#include "client/popups/people/InvitePopup.h"

#include "client/ui/UiUserIdText.h"
#include "engine/device/ShareSheet.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/player/AttributionManager.h"

namespace Olvo {

COMPONENT(InvitePopup, UiPopupBase);

void InvitePopup::Awake() {
    userIdText->SetId(LocalSaveDataService::GetUserId());
    inviteButton->OnClick([this] { OnInviteButton(); });
}

void InvitePopup::OnInviteButton() {
    constexpr const char* MESSAGE = "popup_invite_message";  // id and link are put in when it is shared
    const bool isShared = AttributionManager::Invite(MasterDataManager::Localize.GetText(MESSAGE));
    if (!isShared || !ShareSheet::Get().IsClipboard()) return;
    copiedText->SetActive(true);
    copiedText->SetScale(0.8f);
    Tweens::Scale(copiedText, 1, 0.25f)->SetEase(Ease::OutBack);
}

}  // namespace Olvo
