#pragma once

#include <vector>

#include "client/ui/UiText.h"

namespace Olvo {

// A duration in words, "2 h 5 min": rounded up to whole seconds, with its two largest units.
class UiTextTime : public UiText {
public:
    static constexpr int SECONDS_PER_DAY = 86400, SECONDS_PER_HOUR = 3600, SECONDS_PER_MIN = 60;

    // A word that the formats use beside the numbers.
    struct TokenTextPair {
        std::string token, localizeKey, text;
        FIELDS(TokenTextPair, token, localizeKey, text)
    };

    void SetTimeAmount(float amountInSeconds);

    void Awake() override;

private:
    const std::string& ChooseFormatKey(int days, int hours, int minutes, int seconds) const;
    void UseFormat(const std::string& key);

    std::string formatDaysKey = "common_time_format_days", formatDaysShortKey = "common_time_format_days_s";
    std::string formatHoursKey = "common_time_format_hours", formatHoursShortKey = "common_time_format_hours_s";
    std::string formatMinsKey = "common_time_format_mins", formatMinsShortKey = "common_time_format_mins_s";
    std::string formatSecondsKey = "common_time_format_secs";
    std::vector<TokenTextPair> tokenTextPairs;
    int timeInWholeSeconds = -1;
    std::string currentFormatKey, currentFormat;
    FIELDS(UiTextTime, formatDaysKey, formatDaysShortKey, formatHoursKey, formatHoursShortKey, formatMinsKey,
           formatMinsShortKey, formatSecondsKey, tokenTextPairs)
};

}  // namespace Olvo
