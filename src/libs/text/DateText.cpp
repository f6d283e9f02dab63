#include "libs/text/DateText.h"

#include <fmt/format.h>

#include <chrono>
#include <stdexcept>

#include "application/Application.h"
#include "frame/Clock.h"
#include "text/Numbers.h"
#include "text/Pattern.h"

namespace Quenvale::GameCore::DateText {
namespace {

using namespace std::chrono;

constexpr const char* kDate = "([0-9]{4})-([0-9]{1,2})-([0-9]{1,2})";
constexpr const char* kTime = "([0-9]{1,2}):([0-9]{2})(?::([0-9]{2})(?:[.][0-9]+)?)?";
constexpr const char* kZone = "(Z|([+-])([0-9]{2}):?([0-9]{2})?)";

int SecondsOfZone(const std::string& sign, int hours, int minutes) {
  return (sign == "-" ? -1 : 1) * (hours * 3600 + minutes * 60);
}

// Takes the local time as if it were UTC, and then subtracts the zone's offset.
std::int64_t FromLocalTime(std::int64_t shown) {
  const auto& clock = Engine::The<Engine::Clock>();
  const std::int64_t nearly = shown - clock.ZoneOffset(static_cast<double>(shown));
  return shown - clock.ZoneOffset(static_cast<double>(nearly));  // the offset at `shown` may differ
}

}  // namespace

std::int64_t Read(std::string_view text) {
  static const Engine::Pattern pattern(fmt::format("^\\s*{}(?:[T ]{}\\s*{}?)?\\s*$", kDate, kTime, kZone));
  const auto refuse = [&] { return std::runtime_error("\"" + std::string(text) + "\" is no date"); };
  const auto found = pattern.First(text);
  if (!found) throw refuse();

  const auto& groups = found->groups;
  const auto number = [&](std::size_t group) { return Engine::ParseInt(groups[group]).value_or(0); };
  const year_month_day date{year(number(1)), month(static_cast<unsigned>(number(2))),
                            day(static_cast<unsigned>(number(3)))};
  if (!date.ok() || number(4) > 23 || number(5) > 59 || number(6) > 59) throw refuse();

  const auto moment = sys_days(date) + hours(number(4)) + minutes(number(5)) + seconds(number(6));
  const std::int64_t shown = moment.time_since_epoch().count();
  if (groups[7].empty()) return FromLocalTime(shown);
  return shown - SecondsOfZone(groups[8], number(9), number(10));
}

std::string Write(std::int64_t timestamp) {
  const sys_seconds moment{seconds(timestamp)};
  const auto midnight = floor<days>(moment);
  const year_month_day date(midnight);
  const hh_mm_ss time(moment - midnight);
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}Z", int(date.year()), unsigned(date.month()),
                     unsigned(date.day()), time.hours().count(), time.minutes().count(),
                     time.seconds().count());
}

}  // namespace Quenvale::GameCore::DateText
