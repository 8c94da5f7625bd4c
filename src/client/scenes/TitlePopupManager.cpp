#include "client/scenes/TitlePopupManager.h"

#include "client/popups/kit/PopupManager.h"
#include "client/sound/SoundManager.h"
#include "engine/App.h"
#include "engine/scene/ComponentClass.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

COMPONENT(TitlePopupManager, Component);

PopupManager& TitlePopupManager::GetPopupManager() const { return *Get<PopupManager>(); }

void TitlePopupManager::ShowNetworkError(const ApiResponseError& error) {
    GetPopupManager().ShowNetworkError(error, nullptr, PopupManager::PopupCloseType::CLOSE_ICON);
}

void TitlePopupManager::ShowModelChangedMessage(bool success, const std::optional<ApiResponseError>& error) {
    if (error) return ShowNetworkError(*error);
    GetPopupManager().CreateTextPopupFromKey(success ? "model_change_success_message" : "model_change_failure_message");
}

bool TitlePopupManager::ShowConfirmExitPopup() {
    const auto leave = [] {
        SoundManager::Instance()->MuteBgm();
        App::Quit();
        return true;
    };
    GetPopupManager().CreateTextPopupFromKey("title_popup_game_end_mes", leave, "title_popup_game_end_button",
                                             PopupManager::PopupCloseType::CANCEL_BUTTON);
    return true;
}

void TitlePopupManager::ShowUnsupportedPopup() {
    GetPopupManager().CreateTextPopupFromKey("title_unsupported_message");
}

}  // namespace Olvo
