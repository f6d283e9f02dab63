#pragma once

#include <concepts>
#include <cstdint>
#include <optional>

namespace Quenvale::Emberfield::ECS {

// Subtracts `elapsed` from `time`. Returns the whole seconds that are left if their number has changed, so
// that screens are only updated then. `stretch` is the factor from `time` to the seconds that are shown.
template <std::floating_point T>
std::optional<std::int64_t> CountDown(T& time, T elapsed, T stretch = 1) {
  const auto before = static_cast<std::int64_t>(stretch * time);
  time -= elapsed;
  const auto now = static_cast<std::int64_t>(stretch * time);
  return now < before ? std::optional(now) : std::nullopt;
}

}  // namespace Quenvale::Emberfield::ECS
