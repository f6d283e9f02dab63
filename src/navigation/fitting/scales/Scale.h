#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

#include "data/Names.h"

namespace Quenvale::Resolutor {

// How many pixels a picture has for each unit of the interface.
enum class Scale : std::int32_t { Undefined = 0, x2 = 2, x3 = 3, x4 = 4, x5 = 5 };
ENGINE_NAMES(Scale, Undefined, x2, x3, x4, x5)

namespace ScaleUtils {

inline constexpr Scale minScale = Scale::x2;
inline constexpr Scale maxScale = Scale::x5;

// "x3"
inline std::string FolderName(Scale scale) {
  return Engine::NameOf(scale);
}
// Rounds the factor of an interface down, to x2 at least and x5 at most.
inline Scale Fitting(float factor) {
  return static_cast<Scale>(
      std::clamp(static_cast<int>(factor), static_cast<int>(minScale), static_cast<int>(maxScale)));
}

}  // namespace ScaleUtils
}  // namespace Quenvale::Resolutor
