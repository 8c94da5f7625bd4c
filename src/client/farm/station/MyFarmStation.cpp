/*
 * Runs the player's own station through its repair. StationService holds the status;
 * OnStatusChanged redraws the house, the bubble and the gauge from it, and Touch picks the step
 * that fits it. Once the status is COMPLETED the tracks are set up. The gauge is made by FarmUi
 * and not by the station, so this class places it, hides it and destroys it.
 */
#include "client/farm/station/MyFarmStation.h"

#include "client/farm/FarmPopups.h"
#include "client/farm/overlays/FarmProgressData.h"
#include "client/farm/overlays/FarmUi.h"
#include "client/farm/station/FarmStation.h"
#include "client/farm/station/MyFarmTrack.h"
#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextItemCountPopup.h"
#include "client/ui/UiTimeGauge.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"
#include "rules/station/StationService.h"

namespace Olvo {

COMPONENT(MyFarmStation, Component);

void MyFarmStation::Awake() {
    farmStation = Get<FarmStation>();
    farmStation->Init([this] {
        Touch();
        // Each status has an answer to a tap, so the house reacts every time.
        return true;
    });
    // Called once by hand, as the subscription below reports later changes.
    OnStatusChanged(StationService::GetStatus());
    subscriptions +=
        StationService::OnStatusChanged.Subscribe([this](StationStatus status) { OnStatusChanged(status); });
}

void MyFarmStation::OnStatusChanged(StationStatus status) {
    farmStation->SetStatus(status);
    // The two statuses in which the repair waits for a tap: to be paid for, and to be completed.
    stationBubble->SetActive(status == StationStatus::LOCKED || status == StationStatus::REPAIRED);
    // Any old gauge goes first, so there is never more than one and none outlives the repair.
    DestroyGauge();
    if (FarmUi* ui = FarmUi::Instance(); ui && status == StationStatus::REPAIRING) {
        timeGauge = ui->CreateBuildGauge(StationService::RepairStartTime(), StationService::RepairEndTime());
        UpdateTimeGaugePosition();
    }
    if (status != StationStatus::COMPLETED) return;
    // The place in the list is the train index by which a track finds its service.
    for (size_t i = 0; i < tracks.size(); i++) tracks[i]->Init(int(i), farmTrainPrefab);
}

// --- Tapped ---

void MyFarmStation::Touch() {
    switch (StationService::GetStatus()) {
        case StationStatus::NOT_ENOUGH_LEVEL:
            Popups::TellText(
                MasterDataManager::Localize.GetText("station_unlock_level_mes", StationService::UnlockLevel()));
            return;
        case StationStatus::LOCKED: return ConfirmRepair();
        case StationStatus::REPAIRING: return ShowProgressUi();
        case StationStatus::REPAIRED:
            return StationService::Complete([station = farmStation] {
                // Checked because the station may be gone by the time the completion is reported.
                if (station) station->CreateEffect();
            });
        case StationStatus::COMPLETED: return FarmPopups::ShowStationPopup();
    }
}

void MyFarmStation::ConfirmRepair() {
    const auto repair = [] {
        // No callback is passed: the new status comes back through the subscription made in Awake.
        StationService::Repair(nullptr);
        return true;
    };
    Popups::ShowFrom<UiTextItemCountPopup>("TextItemCountPopup",
                                           MasterDataManager::Localize.GetText("station_unlock_confirm_mes"),
                                           ItemType::ItemCoin::Get(), StationService::UnlockCoin(), repair,
                                           MasterDataManager::Localize.GetText("station_unlock_button").c_str());
}

// The small gauge makes room for the large one, and comes back after it.
void MyFarmStation::ShowProgressUi() {
    FarmUi* ui = FarmUi::Instance();
    if (!ui) return;
    FarmProgressData data;
    data.titleText = MasterDataManager::Localize.GetText("station_unlock_progress_message");
    data.startTime = StationService::RepairStartTime();
    data.endTime = StationService::RepairEndTime();
    data.targetTransform = &GetNode();
    data.jewelShortenAction = StationService::ShortenRepair;
    data.onClose = [self = Ref<MyFarmStation>(this)] {
        // The panel may close after the station has gone, hence the Ref and the test.
        if (self) self->ShowRepairingGauge(true);
    };
    ui->CreateProgressUi(data);
    ShowRepairingGauge(false);
}

// --- The gauge of the repair ---

void MyFarmStation::ShowRepairingGauge(bool shown) {
    // The repair can end while the large gauge is open; then the small one is already destroyed
    // and there is nothing to bring back.
    if (timeGauge) timeGauge->GetNode().SetActive(shown);
}

void MyFarmStation::UpdateTimeGaugePosition() {
    // Runs in every LateUpdate, so the gauge keeps to the station's place in the world.
    if (timeGauge) FarmUi::Instance()->PlaceBuildGauge(*timeGauge, GetNode().WorldPosition());
}

void MyFarmStation::DestroyGauge() {
    if (timeGauge) timeGauge->GetNode().Destroy();
    // The other gauge methods take null to mean that there is no gauge.
    timeGauge = nullptr;
}

}  // namespace Olvo
