#pragma once

#include <concepts>
#include <cstdint>
#include <optional>

namespace Quenvale::Emberfield::ECS {

// Takes the elapsed time off a timer. Gives the whole seconds that are left if there are fewer of them than
// before: what the player sees changes then. Whoever shows stretched seconds says by how much.
template <std::floating_point T>
std::optional<std::int64_t> CountDown(T& time, T elapsed, T stretch = 1) {
  const auto before = static_cast<std::int64_t>(stretch * time);
  time -= elapsed;
  const auto now = static_cast<std::int64_t>(stretch * time);
  return now < before ? std::optional(now) : std::nullopt;
}

}  // namespace Quenvale::Emberfield::ECS
