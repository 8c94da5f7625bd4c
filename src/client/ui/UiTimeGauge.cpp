#include "client/ui/UiTimeGauge.h"

#include "base/DateTimeUtil.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiTextTime.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTimeGauge, Component);

void UiTimeGauge::Init(int64_t newStartTime, int64_t newEndTime, std::function<void()> newOnFinished) {
    startTime = newStartTime;
    endTime = newEndTime;
    onFinished = std::move(newOnFinished);
    initialized = true;
    UpdateValue();
}

void UiTimeGauge::Update() {
    if (initialized) UpdateValue();
}

void UiTimeGauge::UpdateValue() {
    if (!gauge) gauge = Get<UiGauge>();
    const double now = double(DateTimeUtil::DeviceUnixTime());
    const double total = double(endTime) - double(startTime), remaining = double(endTime) - now;
    if (textTime) textTime->SetTimeAmount(float(remaining / 1000));
    if (gauge) gauge->SetValue(total > 0 ? float((now - double(startTime)) / total) : 1);
    const std::function<void()> finished = onFinished;  // it may start another timer here
    if (remaining <= 0 && finished) finished();
}

}  // namespace Olvo
