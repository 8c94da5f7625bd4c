/*
 * Gives the panels a common base that holds the service and decides on visibility, while the
 * subclasses supply Fill and the widgets it writes to; Init comes first, then ShowFor with each
 * new status.
 */
#pragma once
// The panels of a track in the station's popup. Each belongs to one status of the train, and fills itself when shown.

#include <memory>

#include "base/Fields.h"
#include "engine/scene/Component.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class Image;
class TrainService;
class UiButton;
class UiItemCount;
class UiProgressArea;
class UiText;

class TrainStatusLayout : public Component {
public:
    void Init(std::shared_ptr<TrainService> newService) { service = std::move(newService); }
    void ShowFor(TrainStatus current);

protected:
    // Called by ShowFor when the node goes from hidden to shown, after it is made active. The base
    // does nothing, so a panel with fixed content needs no override.
    virtual void Fill() {}

    // Callbacks handed to popups hold shares of it too, so it can outlive the panel.
    std::shared_ptr<TrainService> service;

private:
    // Equality with the status given to ShowFor is the sole condition for being shown.
    TrainStatus status = TrainStatus::NOT_ENOUGH_LEVEL;
    FIELDS(TrainStatusLayout, status)
};

class NotEnoughLevelText : public TrainStatusLayout {
    void Fill() override;

    Ref<UiText> levelText;
    FIELDS(NotEnoughLevelText, levelText)
};

class UnlockLayout : public TrainStatusLayout {
public:
    void Awake() override;

private:
    void Fill() override;
    void Confirm();

    Ref<UiButton> unlockButton;
    Ref<UiItemCount> cost;
    FIELDS(UnlockLayout, unlockButton, cost)
};

class WaitingForArraivalLayout : public TrainStatusLayout {
public:
    void OnDisable() override;

private:
    void Fill() override;

    Ref<UiProgressArea> progressArea;
    FIELDS(WaitingForArraivalLayout, progressArea)
};

class TrainRewardsLayout : public TrainStatusLayout {
public:
    void Awake() override;

private:
    void Fill() override;

    Ref<Image> rewardImage;
    Ref<UiText> rewardCountText;
    FIELDS(TrainRewardsLayout, rewardImage, rewardCountText)
};

}  // namespace Olvo
