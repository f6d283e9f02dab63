#include "libs/text/DateUtils.h"

#include "application/Application.h"
#include "frame/Clock.h"
#include "text/Format.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::DateUtils {
namespace {

using std::chrono::days;
using std::chrono::floor;
using std::chrono::seconds;
using std::chrono::sys_days;
using std::chrono::sys_seconds;

sys_days DayOf(std::int64_t timestamp) {
  return floor<days>(sys_seconds(seconds(timestamp)));
}

std::int64_t StartOf(sys_days day) {
  return sys_seconds(day).time_since_epoch().count();
}

}  // namespace

std::int64_t UnixTimestamp(DateTime utc) {
  return TimeSpan(utc.time_since_epoch()).TotalSeconds();
}

DateTime FromUnixTimestamp(std::int64_t timestamp) {
  return DateTime(std::chrono::milliseconds(TimeSpan(timestamp).TotalMilliseconds()));
}

DateTime ToLocalTime(std::int64_t timestamp) {
  const int ahead = Engine::The<Engine::Clock>().ZoneOffset(static_cast<double>(timestamp));
  return FromUnixTimestamp(timestamp + ahead);
}

std::int64_t GetDayStartTimestamp(std::int64_t timestamp) {
  return StartOf(DayOf(timestamp));
}

std::int64_t AddDays(std::int64_t timestamp, int offset) {
  return StartOf(DayOf(timestamp) + days(offset));
}

int GetDaysCount(std::int64_t first, std::int64_t next) {
  return static_cast<int>((next - first) / SecondsInDay);
}

int SecondsToFullMinutes(double seconds) {
  return Engine::ToInt32Saturated(seconds / 60);
}

int SecondsToFullHours(double seconds) {
  return Engine::ToInt32Saturated(seconds / SecondsInHour);
}

int SecondsToFullDays(double seconds) {
  return Engine::ToInt32Saturated(seconds / SecondsInDay);
}

std::string SecondsToHHMMSS(TimeSpan time) {
  return Engine::Format("{0:D2}:{1:D2}:{2:D2}", time.TotalHours(), time.Minutes(), time.Seconds());
}

std::string SecondsToMMSS(TimeSpan time) {
  return Engine::Format("{0:D2}:{1:D2}", time.Minutes(), time.Seconds());
}

std::string BuildHHMMSS(float time) {
  return time >= 0 ? SecondsToHHMMSS(time) : "00:00:00";
}

std::string BuildMMSS(float time) {
  return time >= 0 ? SecondsToMMSS(time) : "00:00";
}

std::string BuildDDHHMMSSWithDaysPlaceholderFlexible(float time) {
  const TimeSpan span(time);
  if (span.TotalDays() < 1) return SecondsToHHMMSS(span);
  return Engine::Format("{0}{{0}} {1:00}:{2:00}:{3:00}", span.TotalDays(), span.Hours(), span.Minutes(),
                        span.Seconds());
}

std::string BuildDDHHWithPlaceholderFlexible(float time) {
  const TimeSpan span(time);
  if (span.TotalDays() < 1) return SecondsToHHMMSS(span);
  return Engine::Format("{0}{{0}} {1:00}{{1}}", span.TotalDays(), span.Hours());
}

TimedMessage SecondsToTimedMessage(TimeSpan time, bool withSeconds) {
  if (time.TotalDays() > DaysInYear) return TimedMessage::BuildYearsMessage(time.TotalDays());
  if (time.TotalDays() > DaysInMonth) return TimedMessage::BuildMonthsMessage(time.TotalDays());
  if (time.TotalDays() >= 1) return TimedMessage::BuildDaysMessage(time.TotalDays());
  if (time.TotalHours() >= 1) return TimedMessage::BuildHoursMessage(time.TotalHours());
  if (time.TotalMinutes() >= 1) return TimedMessage::BuildMinutesMessage(time.TotalMinutes());
  return withSeconds ? TimedMessage::BuildSecondsMessage(time.TotalSeconds())
                     : TimedMessage::BuildJustNowMessage();
}

TimedMessage SecondsToTimedMessageWithPrefix(TimeSpan time) {
  if (time.TotalDays() >= 1) return TimedMessage::BuildDaysMessageWithPrefix(time.TotalDays());
  if (time.TotalHours() >= 1) return TimedMessage::BuildHoursMessageWithPrefix(time.TotalHours());
  if (time.TotalMinutes() >= 1) return TimedMessage::BuildMinutesMessageWithPrefix(time.TotalMinutes());
  return TimedMessage::BuildSecondsMessageWithPrefix(time.TotalSeconds());
}

TimedMessage SecondsToHourTimedMessage(TimeSpan time) {
  return TimedMessage::BuildHoursMessage(time.TotalHours());
}

TimedMessage SecondsToSecondsTimedMessage(TimeSpan time) {
  return TimedMessage::BuildSecondsMessage(time.TotalSeconds());
}

}  // namespace Quenvale::GameCore::DateUtils
