#pragma once
// When days, weeks and events begin: all at midnight in Japan.

#include <cstdint>

namespace Olvo::Server::Calendar {

constexpr int64_t HOUR = 3600 * 1000;
constexpr int64_t DAY = 24 * HOUR;
constexpr int64_t WEEK = 7 * DAY;
constexpr int64_t END_OF_TIME = 32'503'680'000'000;  // the year 3000: days and weeks still fit an int

int32_t DayOf(int64_t time);
int64_t StartOfDay(int32_t day);
int32_t WeekOf(int64_t time);  // weeks begin on Monday
int64_t StartOfWeek(int32_t week);

}  // namespace Olvo::Server::Calendar
