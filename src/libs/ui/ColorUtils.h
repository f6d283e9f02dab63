#pragma once

#include <charconv>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "scene/Color.h"

namespace Quenvale::GameCore::ColorUtils {

// 0xRRGGBBAA
inline Engine::Color FromHex(std::uint32_t color) {
  const auto part = [color](int shift) { return static_cast<float>((color >> shift) & 0xFF) / 255; };
  return {part(24), part(16), part(8), part(0)};
}

// Reads "#RRGGBB" or "#RRGGBBAA"; the "#" is optional. Throws if the rest is no hexadecimal number. A shorter
// number is read as it is.
inline std::uint32_t ParseHex(std::string_view text) {
  std::string digits(text.starts_with('#') ? text.substr(1) : text);
  if (digits.size() == 6) digits += "FF";
  std::uint32_t number = 0;
  const char* end = digits.data() + digits.size();
  const auto [stop, error] = std::from_chars(digits.data(), end, number, 16);
  if (error != std::errc{} || stop != end) {
    throw std::invalid_argument("\"" + std::string(text) + "\" is no colour");
  }
  return number;
}
inline Engine::Color ToColor(std::string_view text) {
  return FromHex(ParseHex(text));
}

struct Color32 {
  std::uint8_t r, g, b, a;
  bool operator==(const Color32&) const = default;
};
inline Color32 ToColor32(std::string_view text) {
  const std::uint32_t color = ParseHex(text);
  const auto part = [color](int shift) { return static_cast<std::uint8_t>(color >> shift); };
  return {part(24), part(16), part(8), part(0)};
}

inline Engine::Color WithAlpha(Engine::Color color, float alpha) {
  return color.WithAlpha(alpha);
}

}  // namespace Quenvale::GameCore::ColorUtils
