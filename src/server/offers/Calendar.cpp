/*
 * Converts between milliseconds since 1970 and numbers of days and weeks in Japan: 15:00 UTC on 1
 * January 1970 already begins day 1.
 */
#include "server/offers/Calendar.h"

namespace Olvo::Server::Calendar {

static constexpr int64_t JAPAN = 9 * HOUR;
static constexpr int64_t FIRST_MONDAY = 4 * DAY;  // 5 January 1970

int32_t DayOf(int64_t time) { return int32_t((time + JAPAN) / DAY); }
int64_t StartOfDay(int32_t day) { return day * DAY - JAPAN; }
int32_t WeekOf(int64_t time) { return int32_t((time + JAPAN - FIRST_MONDAY) / WEEK); }
int64_t StartOfWeek(int32_t week) { return week * WEEK + FIRST_MONDAY - JAPAN; }

}  // namespace Olvo::Server::Calendar
