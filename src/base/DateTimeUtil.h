#pragma once
// Instants are Unix milliseconds; NEVER stays what it is in every sum.

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Olvo {

struct DateTime {
    int year = 1970, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0;
    int dayOfWeek = 4;  // 0 is Sunday
};

namespace DateTimeUtil {

int64_t DeviceUnixTime();  // the "now" of every timer, schedule and request

DateTime ToDateTime(int64_t unixTime);       // UTC
DateTime ToLocalDateTime(int64_t unixTime);  // in the device's zone

// yyyy, MM, dd, HH, mm and ss in `format` are filled in, all else stays.
std::string ToLocalDateTimeString(int64_t unixTime, std::string_view format);

// "Tue, 15 Nov 1994 08:12:31 GMT"
std::optional<int64_t> ParseHttpHeaderDate(std::string_view strDateTime);
std::string ToHttpHeaderDate(int64_t unixTime);

// Twelve digits yyyyMMddHHmm in Japan's time.
std::optional<int64_t> ParseSettingJST(std::string_view strJst);

int64_t AddMilliseconds(int64_t unixTime, int64_t milliseconds);  // never overflows
int64_t AddSecondsTime(int64_t unixTime, int seconds);
int64_t AddSecondsTime(int64_t unixTime, float seconds);

}  // namespace DateTimeUtil
}  // namespace Olvo
