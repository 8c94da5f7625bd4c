#include "base/CommonUtil.h"

#include "base/Clock.h"
#include "base/Random.h"

namespace Olvo::CommonUtil {

Routine DoHeavyActions(std::vector<std::function<void()>> heavyActions, std::function<void()> onCompleted) {
    double deadline = Clock::RealTime() + LIMIT_TIME_IN_ONE_FRAME;
    for (const std::function<void()>& action : heavyActions) {
        if (deadline <= Clock::RealTime()) {
            co_await NextFrame();
            deadline = Clock::RealTime() + LIMIT_TIME_IN_ONE_FRAME;
        }
        action();
    }
    if (onCompleted) onCompleted();
}

std::string CreateColorText(uint32_t rgba, std::string_view text) {
    std::string out = "<color=#";
    for (int shift = 28; shift >= 0; shift -= 4) out += "0123456789ABCDEF"[rgba >> shift & 15];
    out += '>';
    out += text;
    out += "</color>";
    return out;
}

std::string CreateNotEnoughColorText(std::string_view text) { return CreateColorText(NOT_ENOUGH_COLOR, text); }

bool IsTrueOrFalse(int iProbability) { return iProbability >= Random::Range(0, 100); }

}  // namespace Olvo::CommonUtil
