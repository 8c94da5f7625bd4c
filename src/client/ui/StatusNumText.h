#pragma once

#include <functional>

#include "client/ui/UiText.h"

namespace Olvo {

// A number of the head-up display: a gain counts up within half a second, a loss shows at once.
class StatusNumText : public UiText {
public:
    void Init(std::function<int()> newGet, const char* maxValueSettingKey);  // no key: no largest number
    void SetDiff(int diff);
    void Refresh();

    void Update() override;

private:
    static constexpr int INCREASE_SPEED = 2;  // parts of the gain in a second

    void Show();

    std::function<int()> get;
    int number = 0, maxNumber = INT32_MAX;
    int64_t step = 0;
    int diff = 0;  // still to be counted up
};

}  // namespace Olvo
