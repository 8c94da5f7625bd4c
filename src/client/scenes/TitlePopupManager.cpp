#include "client/scenes/TitlePopupManager.h"

#include "base/Preferences.h"
#include "client/popups/kit/PopupManager.h"
#include "client/sound/SoundManager.h"
#include "engine/App.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"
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

void TitlePopupManager::TellOfDamagedSave() {
    const TwinFile::Harm harm = Preferences::TakeHarm();
    if (harm == TwinFile::Harm::NONE) return;
    const bool isLost = harm == TwinFile::Harm::LOST && !LocalSaveDataService::GetUserId();
    GetPopupManager().CreateTextPopupFromKey(isLost ? "save_lost" : "save_mended");
}

void TitlePopupManager::OfferNewFarm() {
    const auto begin = [this] {
        if (LocalSaveDataService::BeginAnew()) OnBegunAnew.Raise();
        else GetPopupManager().CreateTextPopupFromKey("save_error_no_room");
        return true;
    };
    GetPopupManager().CreateTextPopupFromKey("save_unknown_farm", begin, "save_begin_anew_button",
                                             PopupManager::PopupCloseType::CANCEL_BUTTON);
}

void TitlePopupManager::ShowUnsupportedPopup() {
    GetPopupManager().CreateTextPopupFromKey("title_unsupported_message");
}

}  // namespace Olvo
