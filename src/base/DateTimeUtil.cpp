/*
 * Converts between Unix milliseconds, calendar parts and three kinds of text: a free local format,
 * HTTP dates and twelve-digit settings in Japan's time. Writing goes from the instant through
 * DateTime to text. Parsing takes pieces off the front of a string view, one after the other, and
 * gives nothing as soon as one doesn't fit; the numbers then go through one checked conversion
 * back to milliseconds. The sums at the end stop at the limits of int64 instead of wrapping
 * around.
 */
#include "base/DateTimeUtil.h"

#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>

#include "base/Clock.h"
#include "base/Format.h"
#include "base/Types.h"

namespace Olvo::DateTimeUtil {

// In the order of DateTime::dayOfWeek, since ToHttpHeaderDate uses that as the index.
static constexpr std::string_view DAYS[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
static constexpr std::string_view MONTHS[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                              "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

// std::tm counts years from 1900 and months from 0, DateTime has the real year and months from 1.
// Both begin the week with Sunday as 0.
static DateTime FromParts(const std::tm& parts) {
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour,
            parts.tm_min,         parts.tm_sec,     parts.tm_wday};
}

// Rounds down, also before 1970: -1 becomes (-1 - 999) / 1000 = -1, the last second of 1969. A
// plain division would round towards zero and give second 0.
static std::time_t WholeSeconds(int64_t unixTime) {
    return std::time_t(unixTime >= 0 ? unixTime / 1000 : (unixTime - 999) / 1000);
}

int64_t DeviceUnixTime() { return Clock::DeviceNow(); }

DateTime ToDateTime(int64_t unixTime) {
    const std::time_t seconds = WholeSeconds(unixTime);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    return FromParts(parts);
}

DateTime ToLocalDateTime(int64_t unixTime) {
    const std::time_t seconds = WholeSeconds(unixTime);
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return FromParts(parts);
}

// At each place the marks are tried in turn, and upper and lower case differ: "yyyy/MM/dd" gives
// "2024/03/05", and "mm" would give the minute.
std::string ToLocalDateTimeString(int64_t unixTime, std::string_view format) {
    const DateTime time = ToLocalDateTime(unixTime);
    const struct {
        std::string_view mark;
        int value;
    } marks[] = {{"yyyy", time.year}, {"MM", time.month},  {"dd", time.day},
                 {"HH", time.hour},   {"mm", time.minute}, {"ss", time.second}};
    std::string out;
    while (!format.empty()) {
        size_t taken = 1;
        for (const auto& [mark, value] : marks) {
            if (!format.starts_with(mark)) continue;
            out += Format(mark.size() == 4 ? "{0:D4}" : "{0:D2}", value);
            taken = mark.size();
            break;
        }
        // Every mark has at least two letters, so 1 still means that none has matched and the
        // letter is copied.
        if (taken == 1) out += format[0];
        format.remove_prefix(taken);
    }
    return out;
}

// Reads exactly `count` digits from the front of `text`.
static bool TakeNumber(std::string_view& text, size_t count, int& into) {
    if (text.size() < count) return false;
    const char* end = text.data() + count;
    // from_chars would accept a minus sign, so "-5" has to be refused here.
    if (text[0] < '0' || text[0] > '9') return false;
    const auto [stop, error] = std::from_chars(text.data(), end, into);
    text.remove_prefix(count);
    // A number that stops early, such as "1a", doesn't count. The text has been shortened even so;
    // callers give up at the first failure and don't read on.
    return error == std::errc() && stop == end;
}

static bool TakeText(std::string_view& text, std::string_view expected) {
    if (!text.starts_with(expected)) return false;
    text.remove_prefix(expected.size());
    return true;
}

// Gives the index of the name that `text` begins with, counted from 0, and takes the name off.
template <size_t N>
static bool TakeName(std::string_view& text, const std::string_view (&names)[N], int& into) {
    for (size_t i = 0; i < N; i++) {
        if (!TakeText(text, names[i])) continue;
        into = int(i);
        return true;
    }
    return false;
}

// Refuses dates that don't exist, such as February 30, and a leap second written as 60. No part
// can be negative, because TakeNumber takes no sign.
static std::optional<int64_t> ToUnixTime(int year, int month, int day, int hour, int minute, int second) {
    using namespace std::chrono;
    const year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                              std::chrono::day(unsigned(day))};
    if (!date.ok() || hour > 23 || minute > 59 || second > 59) return std::nullopt;
    const int64_t days = sys_days(date).time_since_epoch().count();
    // 00:00:01 on January 2, 1970 has days = 1 and gives ((24 * 60) * 60 + 1) * 1000 = 86401000.
    return (((days * 24 + hour) * 60 + minute) * 60 + second) * 1000;
}

std::optional<int64_t> ParseHttpHeaderDate(std::string_view text) {
    int weekday = 0, day = 0, month = 0, year = 0, hour = 0, minute = 0, second = 0;
    // The order of the calls is the order of the text, as each takes its piece off the front. The
    // comparison with " GMT" also makes sure that nothing follows.
    const bool fits = TakeName(text, DAYS, weekday) && TakeText(text, ", ") && TakeNumber(text, 2, day) &&
                      TakeText(text, " ") && TakeName(text, MONTHS, month) && TakeText(text, " ") &&
                      TakeNumber(text, 4, year) && TakeText(text, " ") && TakeNumber(text, 2, hour) &&
                      TakeText(text, ":") && TakeNumber(text, 2, minute) && TakeText(text, ":") &&
                      TakeNumber(text, 2, second) && text == " GMT";
    if (!fits) return std::nullopt;
    return ToUnixTime(year, month + 1, day, hour, minute, second);
}

// Takes the names from the tables above, so the header stays English whatever the locale is.
std::string ToHttpHeaderDate(int64_t unixTime) {
    const DateTime time = ToDateTime(unixTime);
    return Format("{0}, {1:D2} {2} {3:D4} {4:D2}:{5:D2}:{6:D2} GMT", DAYS[size_t(time.dayOfWeek)], time.day,
                  MONTHS[size_t(time.month - 1)], time.year, time.hour, time.minute, time.second);
}

// The digits are first read as if they were UTC. Japan is nine hours ahead all year round, so
// "202401010900" becomes midnight UTC of that day.
std::optional<int64_t> ParseSettingJST(std::string_view text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0;
    const bool fits = TakeNumber(text, 4, year) && TakeNumber(text, 2, month) && TakeNumber(text, 2, day) &&
                      TakeNumber(text, 2, hour) && TakeNumber(text, 2, minute) && text.empty();
    if (!fits) return std::nullopt;
    const std::optional<int64_t> time = ToUnixTime(year, month, day, hour, minute, 0);
    if (!time) return std::nullopt;
    return *time - 9 * 3600 * 1000;
}

int64_t AddMilliseconds(int64_t unixTime, int64_t milliseconds) {
    if (unixTime == NEVER) return NEVER;
    int64_t sum = 0;
    if (!__builtin_add_overflow(unixTime, milliseconds, &sum)) return sum;
    // A sum can only overflow when both numbers have the same sign, so the sign of one tells at
    // which end it happened.
    return milliseconds > 0 ? NEVER : INT64_MIN;
}

// Widened before the multiplication: 3000000 seconds are 3000000000 milliseconds, too many for an
// int.
int64_t AddSecondsTime(int64_t unixTime, int seconds) { return AddMilliseconds(unixTime, int64_t(seconds) * 1000); }

int64_t AddSecondsTime(int64_t unixTime, float seconds) {
    const float milliseconds = seconds * 1000;
    // NaN has to be caught first: it fails both comparisons below and would reach the cast, which
    // is undefined for it.
    if (std::isnan(milliseconds)) return unixTime;
    // The limits lie just inside the range of int64, about 9.22e18, so the cast below always fits.
    // They catch infinities too.
    if (milliseconds >= 9.2e18f) return NEVER;
    if (milliseconds <= -9.2e18f) return INT64_MIN;
    return AddMilliseconds(unixTime, int64_t(milliseconds));
}

}  // namespace Olvo::DateTimeUtil
