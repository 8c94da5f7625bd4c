#pragma once

#include <functional>
#include <vector>

#include "client/farm/FarmTouchObject.h"
#include "client/farm/ScaleAnimationHelper.h"
#include "rules/station/StationStatus.h"

namespace Olvo {

class Picture;

// The station's house, on either farm. It also takes the taps on its trains and bubbles.
class FarmStation : public FarmTouchObject {
public:
    void Init(std::function<bool()> newOnClick);  // true: the tap did something
    void SetStatus(StationStatus status);

    int sortingOrder() const override { return 0; }
    bool AnswersVisitors() const override { return true; }
    void Touch() override;

private:
    struct StationSpriteStatusListPair {
        const Sprite* sprite = nullptr;
        std::vector<StationStatus> statusList;
        FIELDS(StationSpriteStatusListPair, sprite, statusList)
    };

    Ref<Picture> spriteRenderer;
    std::vector<StationSpriteStatusListPair> statusSpritePair;
    std::function<bool()> onClick;
    ScaleAnimationHelper animationHelper;
    FIELDS(FarmStation, spriteRenderer, statusSpritePair)
};

}  // namespace Olvo
