#pragma once

#include <cstdint>

#include "scene/Color.h"

namespace Quenvale::GameCore::ColorUtils {

// 0xRRGGBBAA
inline Engine::Color FromHex(std::uint32_t color) {
  const auto part = [color](int shift) { return static_cast<float>((color >> shift) & 0xFF) / 255; };
  return {part(24), part(16), part(8), part(0)};
}

inline Engine::Color WithAlpha(Engine::Color color, float alpha) {
  return color.WithAlpha(alpha);
}

}  // namespace Quenvale::GameCore::ColorUtils
