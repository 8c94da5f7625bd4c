#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Routine.h"

namespace Olvo::CommonUtil {

constexpr float LIMIT_TIME_IN_ONE_FRAME = 0.01f;   // real seconds
constexpr uint32_t NOT_ENOUGH_COLOR = 0xF25F4EFF;  // of counts and prices that the player cannot pay
constexpr uint32_t BONUS_CAMPAIGN_COLOR = 0x007BD6FF;

// Runs the actions in order, about LIMIT_TIME_IN_ONE_FRAME of them in each frame.
Routine DoHeavyActions(std::vector<std::function<void()>> heavyActions, std::function<void()> onCompleted = nullptr);

std::string CreateColorText(uint32_t rgba, std::string_view text);
std::string CreateNotEnoughColorText(std::string_view text);

// True with a probability of (iProbability + 1) / 100.
bool IsTrueOrFalse(int iProbability);

}  // namespace Olvo::CommonUtil
