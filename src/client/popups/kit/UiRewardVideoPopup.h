#pragma once

#include <cstdint>
#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

class UiButton;

// Plays one rewarded video. Only when it was watched to its end does its cool-down start and the caller hear of it.
class UiRewardVideoPopup : public UiPopupBase {
public:
    using OnWatched = std::function<void(int64_t watchedAt)>;
    void Init(AdUtil::Type newType, OnWatched onWatched);

    void Awake() override;
    void Start() override;
    void Update() override;

private:
    static constexpr int WAIT_FOR_COMPLETE_FRAMES = 300;  // then the player may give up

    Routine StartAd();
    void Reward();
    void TellFailure(const std::string& message);
    void ShowWayOut(bool isShown);

    Ref<UiButton> closeButtonObj;
    Ref<Node> textObj, spinner;
    AdUtil::Type type = AdUtil::Type::INVALID;
    OnWatched onRewardVideoFinish;
    int waitInitStartFrames = 0;
    bool isStarted = false;
    FIELDS(UiRewardVideoPopup, closeButtonObj, textObj, spinner)
};

}  // namespace Olvo
