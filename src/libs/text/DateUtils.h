#pragma once

#include <chrono>
#include <cstdint>
#include <string>

#include "libs/text/TimeSpan.h"
#include "libs/text/TimedMessage.h"

namespace Quenvale::GameCore {

// A date and time, in UTC unless it comes from ToLocalTime.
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
DateTime ToLocalTime(std::int64_t timestamp);  // the date and time that the player's clock shows then

// 00:00 of the timestamp's day, or of the day that is `offset` days later.
std::int64_t GetDayStartTimestamp(std::int64_t timestamp);
std::int64_t AddDays(std::int64_t timestamp, int offset);
// Full periods of 24 hours from `first` to `next`; negative if `next` is earlier.
int GetDaysCount(std::int64_t first, std::int64_t next);

int SecondsToFullMinutes(double seconds);
int SecondsToFullHours(double seconds);
int SecondsToFullDays(double seconds);

std::string SecondsToHHMMSS(TimeSpan time);  // all hours: "25:01:01"
std::string SecondsToMMSS(TimeSpan time);    // whole hours are left out
// A negative time is written as zero.
std::string BuildHHMMSS(float time);
std::string BuildMMSS(float time);

// Texts with placeholders for the words for days and hours: "1{0} 01:01:01", "2{0} 03{1}". Below one day,
// they are just "01:01:01".
std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(float time);
std::string BuildDDHHWithPlaceholderFlexible(float time);

// The time in its largest suitable unit. Below a minute it is "just now", or the seconds if `withSeconds` is
// true.
TimedMessage SecondsToTimedMessage(TimeSpan time, bool withSeconds = false);
inline TimedMessage ToTimedMessage(TimeSpan time) {
  return SecondsToTimedMessage(time);
}
// This one adds "for", as in "for three days". Days are its largest unit.
TimedMessage SecondsToTimedMessageWithPrefix(TimeSpan time);
TimedMessage SecondsToHourTimedMessage(TimeSpan time);
TimedMessage SecondsToSecondsTimedMessage(TimeSpan time);

}  // namespace DateUtils
}  // namespace Quenvale::GameCore
