/*
 * Shows the title's popups and runs what their buttons stand for: quitting, moving to another
 * farm, or beginning a new one. The longer work runs in routines, since it waits for a farm
 * change, the save or a stored name. Beginning anew ends in OnBegunAnew, through which the title
 * scene refreshes the user id and logs in. isOffered remembers between calls of OfferAnotherFarm
 * which of its two popups came last.
 */
#include "client/scenes/TitlePopupManager.h"

#include "base/Preferences.h"
#include "client/popups/kit/PopupManager.h"
#include "client/sound/SoundManager.h"
#include "client/ui/BlockLayer.h"
#include "engine/App.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/login/ModelChangeService.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

COMPONENT(TitlePopupManager, Component);

PopupManager& TitlePopupManager::GetPopupManager() const { return *Get<PopupManager>(); }

void TitlePopupManager::ShowNetworkError(const ApiResponseError& error) {
    GetPopupManager().ShowNetworkError(error, nullptr, PopupManager::PopupCloseType::CLOSE_ICON);
}

void TitlePopupManager::ShowModelChangedMessage(bool success, const std::optional<ApiResponseError>& error) {
    // An error takes precedence over the success flag, so the plain failure text appears when
    // success is false and no error came with it.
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
    // Lets the title's back key handler report the key as handled.
    return true;
}

// A login meanwhile would still use the old save.
static Routine GoTo(SpareKey key) {
    // The block is a local of the coroutine, so it lasts until the change has ended. The key is
    // taken by value because the caller's optional may be gone before then.
    const LoadingBlock block;
    const RoutineHandle change = ModelChangeService::RequestChange(key.userId, key.code, nullptr);
    co_await WaitFor(&change);
}

static bool GoToFarmOfOwnServer() {
    if (const auto key = ModelChangeService::FindFarmOfOwnServer()) Routines::Persistent().Start(GoTo(*key));
    return true;
}

void TitlePopupManager::OfferLostFarm() {
    GetPopupManager().CreateTextPopupFromKey("save_farm_found", GoToFarmOfOwnServer, "save_farm_found_button",
                                             PopupManager::PopupCloseType::CANCEL_BUTTON);
}

void TitlePopupManager::TellOfDamagedSave() {
    const TwinFile::Harm harm = Preferences::TakeHarm();
    if (ModelChangeService::FindLostFarm()) {
        OfferLostFarm();
    } else if (harm != TwinFile::Harm::NONE) {
        // A save counts as lost only if no user id is left: LOST with user id 5 still shows
        // "save_mended".
        const bool isLost = harm == TwinFile::Harm::LOST && !LocalSaveDataService::GetUserId();
        GetPopupManager().CreateTextPopupFromKey(isLost ? "save_lost" : "save_mended");
    }
}

void TitlePopupManager::AskToLeaveLostFarm() {
    const auto begin = [this] {
        StartRoutine(BeginAnew());
        return true;
    };
    GetPopupManager().CreateTextPopupFromKey("save_farm_left", begin, "save_begin_anew_button",
                                             PopupManager::PopupCloseType::CANCEL_BUTTON);
}

// Who doesn't want the farm that was last played here can begin a new one at the next tap.
void TitlePopupManager::OfferAnotherFarm() {
    // With a farm to go back to, calls alternate: the first turns false into true and offers it,
    // the next turns true into false and offers a new one. Without such a farm the value is false.
    isOffered = !isOffered && ModelChangeService::FindFarmOfOwnServer();
    const auto go = [this] {
        isOffered = false;
        return GoToFarmOfOwnServer();
    };
    const auto begin = [this] {
        // Looked up again at the press; a farm that would be left behind gets one more question.
        if (ModelChangeService::FindFarmOfOwnServer()) AskToLeaveLostFarm();
        else StartRoutine(BeginAnew());
        return true;
    };
    if (isOffered) StartRoutine(AskToLeaveSave("save_other_farm", "save_farm_found_button", go));
    else StartRoutine(AskToLeaveSave("save_unknown_farm", "save_begin_anew_button", begin));
}

Routine TitlePopupManager::AskToLeaveSave(const char* key, const char* buttonKey, std::function<bool()> leave) {
    // The two keys are kept as bare pointers across this wait, so callers have to pass text that
    // outlives it, such as literals.
    const Disk::Job<std::string> name = Preferences::NameForOld();
    co_await WaitFor(&name);
    const auto& texts = MasterDataManager::Localize;
    GetPopupManager().CreateTextPopup(texts.GetText(key, name.Get()), leave, texts.GetText(buttonKey).c_str(),
                                      PopupManager::PopupCloseType::CANCEL_BUTTON);
}

Routine TitlePopupManager::BeginAnew() {
    if (LocalSaveDataService::GetUserId()) {
        const TransparentBlock block;
        co_await LocalSaveDataService::BeginAnew();
    }
    // A user id that is still there means the old save was not cleared, so no new beginning is
    // announced. The block above has ended with its braces, before this popup opens.
    if (LocalSaveDataService::GetUserId()) {
        GetPopupManager().CreateTextPopupFromKey("save_error_no_room");
        co_return;
    }
    OnBegunAnew.Raise();
}

void TitlePopupManager::ShowUnsupportedPopup() {
    GetPopupManager().CreateTextPopupFromKey("title_unsupported_message");
}

void TitlePopupManager::ShowRequestIdfaPopupAndLogin(std::function<void()> loginAction) {
    const auto login = [loginAction = std::move(loginAction)] {
        loginAction();
        return true;
    };
    GetPopupManager().CreateTextHeaderPopupFromKey("popup_idfa_request_title", "popup_idfa_request_mes", login,
                                                   "popup_idfa_request_ok_label", TextAlign::MiddleLeft);
}

}  // namespace Olvo
