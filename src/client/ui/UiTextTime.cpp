#include "client/ui/UiTextTime.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(UiTextTime, UiText);

static void Replace(std::string& text, std::string_view from, std::string_view to) {
    if (from.empty()) return;
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

void UiTextTime::Awake() {
    UiText::Awake();
    for (TokenTextPair& pair : tokenTextPairs)
        if (!pair.localizeKey.empty()) pair.text = OfKey(pair.localizeKey);
}

const std::string& UiTextTime::ChooseFormatKey(int days, int hours, int minutes, int seconds) const {
    if (days > 0) return hours > 0 ? formatDaysKey : formatDaysShortKey;
    if (hours > 0) return minutes > 0 ? formatHoursKey : formatHoursShortKey;
    if (minutes > 0) return seconds > 0 ? formatMinsKey : formatMinsShortKey;
    return formatSecondsKey;
}

void UiTextTime::UseFormat(const std::string& key) {
    if (key == currentFormatKey) return;
    currentFormatKey = key;
    currentFormat = OfKey(key);
    for (const TokenTextPair& pair : tokenTextPairs) Replace(currentFormat, pair.token, pair.text);
}

void UiTextTime::SetTimeAmount(float amountInSeconds) {
    const double whole = std::ceil(std::clamp(double(amountInSeconds), 0.0, double(INT32_MAX)));
    const int total = int(whole);
    if (total == timeInWholeSeconds) return;
    timeInWholeSeconds = total;
    const int days = total / SECONDS_PER_DAY, hours = total % SECONDS_PER_DAY / SECONDS_PER_HOUR;
    const int minutes = total % SECONDS_PER_HOUR / SECONDS_PER_MIN, seconds = total % SECONDS_PER_MIN;
    UseFormat(ChooseFormatKey(days, hours, minutes, seconds));

    std::string shown = currentFormat;
    const std::pair<const char*, int> tokens[] = {{"{d}", days}, {"{h}", hours}, {"{m}", minutes}, {"{s}", seconds}};
    const std::pair<const char*, int> wideTokens[] = {
        {"{dd}", days}, {"{hh}", hours}, {"{mm}", minutes}, {"{ss}", seconds}};
    for (const auto& [token, value] : tokens) Replace(shown, token, std::to_string(value));
    for (const auto& [token, value] : wideTokens) Replace(shown, token, Format("{0:D2}", value));
    SetText(shown);
}

}  // namespace Olvo
