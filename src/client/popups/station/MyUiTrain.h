#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "client/popups/station/UiTrain.h"
#include "engine/scene/Tween.h"

namespace Olvo {

class Image;
class UiLocomotive;

// One of the player's own trains in the popup: it rolls in and out.
class MyUiTrain : public UiTrain {
public:
    static constexpr int TIME = 4000;  // milliseconds of a run

    void Arriving(int timeLeft);
    void DepartTrain(int timeSince, std::function<void()> onComplete);

    // Behind a cloud of steam the train is turned and gets its new slots.
    void TurnWithFadeOutIn(std::shared_ptr<const ITrainService> service, UiTrainContainer::Behavior behavior);

private:
    void Run(float fromX, float toX, Ease ease, int elapsed);
    void RollTo(float x);
    void Puff();

    Ref<UiLocomotive> locomotive;
    std::vector<Ref<Node>> carWheels;
    Ref<Node> chimney;
    Ref<Image> overlayImage;
    const Template* puffTemplate = nullptr;
    TweenRef run;
    float lastPuffX = 0;
    FIELDS(MyUiTrain, locomotive, carWheels, chimney, overlayImage, puffTemplate)
};

}  // namespace Olvo
