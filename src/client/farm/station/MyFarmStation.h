#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class FarmStation;
class MyFarmTrack;
class UiTimeGauge;

// The player's station on the farm: a tap takes the next step of its repair, and later opens its popup.
class MyFarmStation : public Component {
public:
    void Awake() override;
    void LateUpdate() override { UpdateTimeGaugePosition(); }
    void OnDestroy() override { DestroyGauge(); }

private:
    void OnStatusChanged(StationStatus status);
    void Touch();
    void ConfirmRepair();
    void ShowProgressUi();
    void ShowRepairingGauge(bool shown);
    void UpdateTimeGaugePosition();
    void DestroyGauge();

    std::vector<Ref<MyFarmTrack>> tracks;  // by train index
    Ref<Node> stationBubble;
    const Template* farmTrainPrefab = nullptr;
    Ref<FarmStation> farmStation;
    Ref<UiTimeGauge> timeGauge;
    FIELDS(MyFarmStation, tracks, stationBubble, farmTrainPrefab)
};

}  // namespace Olvo
