/*
 * Shows a counter that reads its value through a callback and counts gains up frame by frame.
 * SetDiff queues a gain in diff, Update moves it bit by bit into number, and Refresh drops the
 * queue and reads the value anew.
 */
#include "client/ui/StatusNumText.h"

#include <algorithm>
#include <cmath>

#include "base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(StatusNumText, UiText);

void StatusNumText::Init(std::function<int()> newGet, const char* maxValueSettingKey) {
    get = std::move(newGet);
    maxNumber = maxValueSettingKey ? MasterDataManager::Setting.GetIntValue(maxValueSettingKey) : INT32_MAX;
    Refresh();
}

void StatusNumText::SetDiff(int change) {
    if (change <= 0) {
        number += change;
        return Show();
    }
    diff += change;
    // Taken from all that is still queued: a gain of 100 runs at 200 a second.
    step = int64_t(INCREASE_SPEED) * diff;
}

void StatusNumText::Refresh() {
    number = get ? get() : 0;
    diff = 0;
    Show();
}

void StatusNumText::Update() {
    if (diff <= 0) return;
    // Rounded up so that a short frame still counts at least one (200 a second for 0.016 s is 3.2,
    // so 4), and capped so that it can't overshoot.
    const int counted = int(std::min(std::ceil(double(Clock::DeltaTime()) * double(step)), double(diff)));
    diff -= counted;
    number += counted;
    Show();
}

void StatusNumText::Show() {
    if (number < 0) SetText("0");
    else if (number <= maxNumber) SetText(std::to_string(number));
    else SetText(std::to_string(maxNumber) + "+");
}

}  // namespace Olvo
