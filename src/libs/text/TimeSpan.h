#pragma once

#include <algorithm>
#include <chrono>
#include <concepts>
#include <cstdint>
#include <limits>

#include "text/Numbers.h"

namespace Quenvale::GameCore {

// A length of time, to the millisecond. Plain numbers are seconds.
class TimeSpan {
 public:
  TimeSpan(std::integral auto seconds)
      : milliseconds(
            std::clamp<std::int64_t>(static_cast<std::int64_t>(seconds), -kMostSeconds, kMostSeconds) *
            1000) {}
  TimeSpan(std::floating_point auto seconds)
      : milliseconds(Engine::ToInt64Saturated(Engine::RoundHalfAway(static_cast<double>(seconds) * 1000))) {}
  template <class Rep, class Period>
  TimeSpan(std::chrono::duration<Rep, Period> time)
      : milliseconds(std::chrono::duration_cast<std::chrono::milliseconds>(time).count()) {}

  // Whole units; the rest is cut off.
  std::int64_t TotalDays() const { return TotalHours() / 24; }
  std::int64_t TotalHours() const { return TotalMinutes() / 60; }
  std::int64_t TotalMinutes() const { return TotalSeconds() / 60; }
  std::int64_t TotalSeconds() const { return milliseconds / 1000; }
  std::int64_t TotalMilliseconds() const { return milliseconds; }

  // The parts that a clock shows.
  std::int64_t Hours() const { return TotalHours() % 24; }
  std::int64_t Minutes() const { return TotalMinutes() % 60; }
  std::int64_t Seconds() const { return TotalSeconds() % 60; }

 private:
  static constexpr std::int64_t kMostSeconds = std::numeric_limits<std::int64_t>::max() / 1000;

  std::int64_t milliseconds;
};

}  // namespace Quenvale::GameCore
