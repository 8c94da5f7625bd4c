/*
 * Shows a group of messages with the characters' popup hiding switched off, and switches it on
 * again at the end.
 */
#include "client/talk/WaitForPrintMessage.h"

#include "client/farm/FarmManager.h"
#include "client/farm/PlayerFarm.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/popups/kit/Popups.h"
#include "client/talk/SystemMessagePopup.h"

namespace Olvo {

static UiPopupBase* BeginMessages(int groupId) {
    const PlayerFarm* farm = FarmManager::PlayerFarm();
    const Ref<CharacterManager> characters = farm ? farm->CharacterMgr() : nullptr;
    // Holds a Ref and tests it again, since the characters may be gone by the time the popup ends.
    const auto onFinish = [characters] {
        if (characters) characters->SetPopupEventHideEnabled(true);
    };
    if (characters) characters->SetPopupEventHideEnabled(false);
    UiPopupBase* popup = Popups::Show<SystemMessagePopup>(SystemMessagePopup::PagesOf(groupId), onFinish);
    // Without a popup nobody else would call onFinish, and the hiding would stay off.
    if (!popup) onFinish();
    return popup;
}

WaitForPrintMessage::WaitForPrintMessage(int groupId) : PopupInstraction(BeginMessages(groupId)) {}

}  // namespace Olvo
