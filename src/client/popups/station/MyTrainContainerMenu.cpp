/*
 * Adds a help request and a reward video to the container menu. Show lets the base class take the
 * slot and then sets the two extra buttons from the train and the video service. Both actions
 * finish in callbacks that run after another popup has been answered, so they hold the slot
 * themselves.
 */
#include "client/popups/station/MyTrainContainerMenu.h"

#include "base/Clock.h"
#include "client/popups/hub/MainPopupManager.h"
#include "client/popups/kit/MoveIconLayer.h"
#include "client/popups/kit/Popups.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "engine/scene/ComponentClass.h"
#include "rules/player/RewardVideosService.h"
#include "rules/station/TrainItemService.h"
#include "rules/station/TrainService.h"

namespace Olvo {

COMPONENT(MyTrainContainerMenu, TrainContainerMenu);

static constexpr AdUtil::Type TRAIN_AD_TYPE = AdUtil::Type::TRAIN_LOAD;

void MyTrainContainerMenu::Awake() {
    TrainContainerMenu::Awake();
    helpButton->OnClick([this] { RequestHelp(); });
    watchVideoButton->OnClick([this] { WatchVideo(); });
}

void MyTrainContainerMenu::Show(const TrainService& trainService, std::shared_ptr<TrainItemService> slot,
                                const Node& container) {
    // False means that a second tap on the same container has just hidden the menu, so its buttons
    // need no state.
    if (!TrainContainerMenu::Show(std::move(slot), container)) return;
    helpButton->SetInteractable(trainService.CanHelpRequest());
    watchVideoButton->GetNode().SetActive(RewardVideosService::CanWatchVideo(TRAIN_AD_TYPE, Clock::DeviceNow()));
}

std::shared_ptr<TrainItemService> MyTrainContainerMenu::OwnSlot() const {
    // The cast rests on Show of this class, which accepts only a TrainItemService.
    return std::static_pointer_cast<TrainItemService>(service);
}

void MyTrainContainerMenu::RequestHelp() {
    if (!service || !Popups::Stack()) return;
    // Hide clears the menu's service, so the slot is captured to outlast the menu.
    const auto ask = [slot = OwnSlot()] {
        slot->RequestHelp();
        return true;
    };
    Popups::Stack()->CreateTextPopupFromKey("station_help_confirm_mes", ask, "station_help_confirm_button",
                                            PopupManager::PopupCloseType::CANCEL_BUTTON);
}

void MyTrainContainerMenu::WatchVideo() {
    if (!service) return;
    // Measured now, while the button is in place, for use after the video.
    const ScreenPosition from = MoveIconLayer::PositionOf(watchVideoButton->GetNode());
    UiHooks::ShowUiRewardVideoPopup(TRAIN_AD_TYPE, [slot = OwnSlot(), from](int64_t watchedAt) {
        slot->LoadByAdVideo(watchedAt, from, [] { MainPopupManager::ShowFinishedVideoMessage(TRAIN_AD_TYPE); });
    });
}

}  // namespace Olvo
