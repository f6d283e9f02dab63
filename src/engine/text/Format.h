#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "text/NumberFormat.h"

namespace Engine {

// A value for a placeholder. Texts are not copied, and have to exist until Format returns.
class FormatValue {
 public:
  template <std::integral Whole>
    requires(!std::same_as<Whole, bool> && !std::same_as<Whole, char>)
  FormatValue(Whole number) : value(static_cast<std::int64_t>(number)) {}
  FormatValue(std::same_as<bool> auto boolean) : value(boolean) {}
  FormatValue(double number) : value(number) {}
  FormatValue(float number) : value(number) {}
  FormatValue(std::string_view text) : value(text) {}
  FormatValue(const std::string& text) : value(std::string_view(text)) {}
  FormatValue(const char* text) : value(std::string_view(text)) {}

  // Empty if `numberFormat` isn't valid for the number. Texts and booleans ("True", "False") ignore it.
  std::optional<std::string> Text(std::string_view numberFormat) const;

 private:
  std::variant<std::int64_t, bool, double, float, std::string_view> value;
};

// Replaces placeholders such as "{0}" and "{1:00}" by the values; "{{" and "}}" stand for single braces.
// Translators write the formats: a placeholder that is broken or has no value stays as it is.
std::string FormatList(std::string_view format, std::span<const FormatValue> values);

template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
  const std::initializer_list<FormatValue> list = {FormatValue(values)...};
  return FormatList(format, std::span(list.begin(), list.size()));
}

}  // namespace Engine
