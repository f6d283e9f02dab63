/*
 * Splits a Unix time into calendar and clock fields, after converting it to local time.
 */
#include "shelf/events/screen/LocalDate.h"

#include "libs/text/DateUtils.h"

namespace Quenvale::GameCore::Features::Events {

LocalDate::LocalDate(std::int64_t unixTime) {
  using namespace std::chrono;
  const DateTime shown = DateUtils::ToLocalTime(unixTime);
  // floor rounds down even for dates before 1970, so the time since midnight is never negative.
  const auto midnight = floor<days>(shown);
  const year_month_day date(midnight);
  const hh_mm_ss time(shown - midnight);
  year = int(date.year());
  month = static_cast<int>(unsigned(date.month()));
  day = static_cast<int>(unsigned(date.day()));
  // Counts from 0: 1 January gives 0, 1 February gives 31.
  dayOfYear = static_cast<int>((midnight - sys_days(date.year() / January / 1)).count());
  dayOfWeek = static_cast<int>(weekday(midnight).c_encoding());
  hour = static_cast<int>(time.hours().count());
  minute = static_cast<int>(time.minutes().count());
}

}  // namespace Quenvale::GameCore::Features::Events
