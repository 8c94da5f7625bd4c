#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "rules/master/MasterRecords.h"

namespace Olvo::Master {

// Every tunable number of the game, read when it is needed. A value of 0 or "" counts as absent.
class SettingManager {
public:
    using Row = Setting;
    void SetRows(const List<Setting>& rows);
    static const char* GetName() { return "Setting"; }

    int GetIntValue(std::string_view key) const;  // 0 when absent
    std::string GetStrValue(std::string_view key) const;
    bool GetBoolValue(std::string_view key) const;  // of a text, true or false
    int GetDivisor(std::string_view key) const;     // at least 1

    int GetJewelCoinValue() const { return GetDivisor("jewel_coin"); }
    int ConvertCoinToJewelCount(int coinCount) const;
    int GetTimeShortenJewel(int64_t timeLeftMilliSeconds) const;

private:
    struct Hash {
        using is_transparent = void;
        size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };
    template <class V>
    using Dictionary = std::unordered_map<std::string, V, Hash, std::equal_to<>>;

    template <class V>
    static V GetValue(const Dictionary<V>& values, std::string_view key);

    Dictionary<int> dicInt;
    Dictionary<std::string> dicStr;
};

}  // namespace Olvo::Master
