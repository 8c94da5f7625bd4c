/*
 * Decides which edge buttons are there. The station button follows the station's status both ways,
 * while the mini game button, once unlocked, is just switched on. During the tutorial a list of
 * further nodes is hidden until it finishes.
 */
#include "client/hud/MainButtons.h"

#include "client/popups/hub/MainPopupManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Button.h"
#include "rules/fishing/FishingService.h"
#include "rules/station/StationService.h"
#include "rules/tutorial/TutorialService.h"

namespace Olvo {

COMPONENT(MainButtons, Component);

void MainButtons::Awake() {
    InitStationButton();
    InitMiniGameButton();
    // Outside the tutorial the listed nodes keep the state they have, and no subscription is
    // needed.
    if (!TutorialService::IsProcessing()) return;
    ShowAfterTutorial(false);
    subscriptions += TutorialService::OnFinished.Subscribe([this] { ShowAfterTutorial(true); });
}

void MainButtons::InitStationButton() {
    stationButton->OnClick(MainPopupManager::ShowStationPopup);
    const auto showWhenRepaired = [this](StationStatus status) {
        stationButton->GetNode().SetActive(status == StationStatus::COMPLETED);
    };
    subscriptions += StationService::OnStatusChanged.Subscribe(showWhenRepaired);
    // The event reports later changes, so the present status is applied once by hand.
    showWhenRepaired(StationService::GetStatus());
}

void MainButtons::InitMiniGameButton() {
    miniGameButton->OnClick(MainPopupManager::ShowFishingPopup);
    miniGameButton->GetNode().SetActive(FishingService::IsUnlocked());
    subscriptions += FishingService::OnUnlocked.Subscribe([this] { miniGameButton->GetNode().SetActive(true); });
}

void MainButtons::ShowAfterTutorial(bool on) {
    for (Node* node : hiddenOnTutorial) node->SetActive(on);
}

}  // namespace Olvo
