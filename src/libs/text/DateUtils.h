#pragma once

#include <chrono>
#include <cstdint>
#include <string>

#include "libs/text/TimeSpan.h"
#include "libs/text/TimedMessage.h"

namespace Quenvale::GameCore {

// A moment, in UTC.
using DateTime = std::chrono::sys_time<std::chrono::milliseconds>;

// Calendar arithmetic, all in UTC, and time spans as texts. Timestamps are Unix seconds.
namespace DateUtils {

inline constexpr DateTime Epoch{};  // 1970

inline constexpr int SecondsInHour = 3600;
inline constexpr int SecondsInDay = 86400;
inline constexpr int SecondsInWeek = 604800;
inline constexpr int DaysInWeek = 7;
inline constexpr int DaysInMonth = 30;
inline constexpr int DaysInYear = 365;

std::int64_t UnixTimestamp(DateTime utc);
DateTime FromUnixTimestamp(std::int64_t timestamp);

// 00:00 of the timestamp's day, and of a day before or after it.
std::int64_t GetDayStartTimestamp(std::int64_t timestamp);
std::int64_t AddDays(std::int64_t timestamp, int offset);
// Whole days from the first to the next; negative if the next is earlier.
int GetDaysCount(std::int64_t first, std::int64_t next);

int SecondsToFullMinutes(double seconds);
int SecondsToFullHours(double seconds);
int SecondsToFullDays(double seconds);

std::string SecondsToHHMMSS(TimeSpan time);  // all hours: "25:01:01"
std::string SecondsToMMSS(TimeSpan time);    // whole hours are left out
// The same, but zero for a time that is over.
std::string BuildHHMMSS(float time);
std::string BuildMMSS(float time);

// Formats to be filled with the words for days, and for hours: "1{0} 01:01:01", "2{0} 03{1}". Without a whole
// day they are just "01:01:01".
std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(float time);
std::string BuildDDHHWithPlaceholderFlexible(float time);

// In the largest unit of which there is a whole one; below a minute "just now", or the seconds.
TimedMessage SecondsToTimedMessage(TimeSpan time, bool withSeconds = false);
inline TimedMessage ToTimedMessage(TimeSpan time) {
  return SecondsToTimedMessage(time);
}
// As a duration, in days at most.
TimedMessage SecondsToTimedMessageWithPrefix(TimeSpan time);
TimedMessage SecondsToHourTimedMessage(TimeSpan time);
TimedMessage SecondsToSecondsTimedMessage(TimeSpan time);

}  // namespace DateUtils
}  // namespace Quenvale::GameCore
