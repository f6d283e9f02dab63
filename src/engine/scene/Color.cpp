#include "scene/Color.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

#include "application/Application.h"
#include "data/Assets.h"

namespace Engine {
namespace {

// The few colours that all pictures and screens share, by name.
class Palette {
 public:
  Palette() : colors(AssetExists("palette.json") ? ReadJsonAsset("palette.json") : Json::Object()) {}

  std::optional<Color> Find(std::string_view name) const { return Color::FromHex(colors[name].ToString()); }

 private:
  Json colors;
};

std::optional<Color> FromPalette(std::string_view text) {
  const auto slash = text.find('/');
  auto color = The<Palette>().Find(text.substr(0, slash));
  if (!color || slash == std::string_view::npos) return color;
  const std::string_view alpha = text.substr(slash + 1);
  const auto result = std::from_chars(alpha.data(), alpha.data() + alpha.size(), color->a);
  return result.ec == std::errc{} ? color : std::nullopt;
}

}  // namespace

std::optional<Color> Color::FromHex(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  if (text.size() != 6 && text.size() != 8) return std::nullopt;
  std::uint32_t number = 0;
  const auto result = std::from_chars(text.data(), text.data() + text.size(), number, 16);
  if (result.ec != std::errc{} || result.ptr != text.data() + text.size()) return std::nullopt;
  if (text.size() == 6) number = number << 8 | 0xFF;
  const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
  return Color{part(24), part(16), part(8), part(0)};
}

std::string Color::ToHex() const {
  const auto part = [](float value) { return std::lround(std::clamp(value, 0.0f, 1.0f) * 255); };
  return fmt::format("#{:02X}{:02X}{:02X}{:02X}", part(r), part(g), part(b), part(a));
}

void DescribeValue(Field& field, Color& value) {
  if (!field.IsReading()) return field.Write(value.ToHex());
  if (!field.Given().IsString()) return field.AddWrongKind("a colour");
  const std::string text = field.Given().ToString();
  auto found = text.starts_with('#') ? Color::FromHex(text) : FromPalette(text);
  if (!found) return field.AddProblem("there is no colour \"" + text + "\"");
  value = *found;
}

}  // namespace Engine
