#include "rules/master/SettingManager.h"

#include <algorithm>
#include <cmath>

#include "base/Letters.h"
#include "base/Log.h"

namespace Olvo::Master {

void SettingManager::SetRows(const List<Setting>& rows) {
    dicInt.clear();
    dicStr.clear();
    for (const Setting& row : rows) {
        if (!row.strValue.empty()) dicStr[row.key] = row.strValue;
        if (row.intValue != 0) dicInt[row.key] = row.intValue;
    }
}

template <class V>
V SettingManager::GetValue(const Dictionary<V>& values, std::string_view key) {
    const auto found = values.find(key);
    if (found != values.end()) return found->second;
    Log::Warning("Setting value is not found by key [", key, "]");
    return V();
}

int SettingManager::GetIntValue(std::string_view key) const { return GetValue(dicInt, key); }

std::string SettingManager::GetStrValue(std::string_view key) const { return GetValue(dicStr, key); }

bool SettingManager::GetBoolValue(std::string_view key) const {
    const std::string text = GetStrValue(key);
    std::string word = text;
    word.erase(0, word.find_first_not_of(" \t\r\n"));
    word.erase(word.find_last_not_of(" \t\r\n") + 1);
    word = Letters::Lower(word);
    if (word == "true") return true;
    if (word != "false") Log::Warning("Failed to parse to bool. str: ", text);
    return false;
}

int SettingManager::GetDivisor(std::string_view key) const {
    const int value = GetIntValue(key);
    if (value >= 1) return value;
    Log::Warning("The setting ", key, " divides and is below 1");
    return 1;
}

// Prices are worked out in single precision: the one shown and the one paid must agree.
static int RoundUp(float value) {
    const float up = std::ceil(value);
    if (up >= 2147483648.0f) return INT32_MAX;
    return up <= -2147483648.0f ? INT32_MIN : int(up);
}

int SettingManager::ConvertCoinToJewelCount(int coinCount) const {
    if (coinCount <= 0) return 0;
    return std::max(RoundUp(float(coinCount) / float(GetJewelCoinValue())), 1);
}

int SettingManager::GetTimeShortenJewel(int64_t timeLeftMilliSeconds) const {
    float time = float(timeLeftMilliSeconds);
    time = time / 1000;
    time = time / float(GetDivisor("jewel_short_sec"));
    return RoundUp(time);
}

}  // namespace Olvo::Master
