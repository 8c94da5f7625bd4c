#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UiGauge;
class UiTextTime;

// How far a timer has run, and the time that is left.
class UiTimeGauge : public Component {
public:
    // `onFinished` is called in every frame from the end on, until UpdateDisable.
    void Init(int64_t startTime, int64_t endTime, std::function<void()> onFinished = nullptr);
    void UpdateValue();
    void UpdateDisable() { initialized = false; }

    void Update() override;

private:
    OptRef<UiTextTime> textTime;
    OptRef<UiGauge> gauge;  // else the one of its own node
    int64_t startTime = 0, endTime = 0;
    bool initialized = false;
    std::function<void()> onFinished;
    FIELDS(UiTimeGauge, textTime, gauge)
};

}  // namespace Olvo
