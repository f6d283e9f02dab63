#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace Quenvale::Emberfield::Utils {

// Health, prices and balances grow without end, but a save can hold no infinity.
inline double Finite(double value) {
  constexpr double kLargest = std::numeric_limits<double>::max();
  return std::isnan(value) ? 0 : std::clamp(value, -kLargest, kLargest);
}

}  // namespace Quenvale::Emberfield::Utils
