#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

// A kind of reminder: what it says, when it is due, and the player's switch for it.
struct ScheduleType {
    const char* MessageKey;
    const char* SettingLabelKey;
    LocalSaveDataService::Switch disabled;
    std::vector<int64_t> (*GetFireTimeList)();  // device time; 0 and NEVER: nothing is under way

    bool IsEnabled() const { return LocalSaveDataService::IsNotificationEnabled(disabled); }
    void SetEnabled(bool enabled) const { LocalSaveDataService::SetNotificationEnabled(disabled, enabled); }

    static std::span<const ScheduleType> ScheduleList();  // crops, milk, eggs, workshops, trains
};

}  // namespace Olvo
