#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "data/Fields.h"

namespace Engine {

// Straight alpha, each part from 0 to 1.
struct Color {
  float r = 1;
  float g = 1;
  float b = 1;
  float a = 1;

  static constexpr Color White() { return {}; }
  static constexpr Color Clear() { return {0, 0, 0, 0}; }
  // "#RRGGBB" or "#RRGGBBAA"; the "#" is optional.
  static std::optional<Color> FromHex(std::string_view text);
  std::string ToHex() const;  // "#RRGGBBAA"

  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
  bool operator==(const Color&) const = default;
};

inline Color Lerp(Color a, Color b, float share) {
  const auto mix = [share](float from, float to) { return from + (to - from) * share; };
  return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}

// In documents: "#RRGGBB", "#RRGGBBAA", or a colour from "palette.json", maybe with an alpha: "ember/0.5".
void DescribeValue(Field& field, Color& value);

}  // namespace Engine
