#pragma once

#include <cstdint>

namespace Engine {

// A number that looks random, but is always the same for the same `number` (splitmix64).
constexpr std::uint64_t Scatter(std::uint64_t number) {
  number = (number ^ number >> 30) * 0xBF58476D1CE4E5B9;
  number = (number ^ number >> 27) * 0x94D049BB133111EB;
  return number ^ number >> 31;
}

}  // namespace Engine
