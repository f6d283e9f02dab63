#pragma once

#include <cstdint>

namespace Quenvale::GameCore::Features::Events {

// A moment as the player's own clock and calendar show it.
struct LocalDate {
  explicit LocalDate(std::int64_t unixTime);

  int year = 0;
  int month = 0;  // from 1
  int day = 0;
  int dayOfYear = 0;
  int dayOfWeek = 0;  // 0 is Sunday
  int hour = 0;
  int minute = 0;
};

}  // namespace Quenvale::GameCore::Features::Events
