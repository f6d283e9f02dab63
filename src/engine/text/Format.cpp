/*
 * Puts values into a format in one pass from left to right. FormatList copies the text between
 * braces and hands what stands inside a pair of them to Fill, which reads the index and lets
 * FormatValue::Text write the value. An empty result from any of these steps makes FormatList
 * treat the brace as ordinary text. Inserted values aren't searched for placeholders again.
 */
#include "text/Format.h"

#include <charconv>

namespace Engine {
namespace {

// The text for a placeholder, which is given without its braces: "0" or "0:D2".
std::optional<std::string> Fill(std::string_view placeholder, std::span<const FormatValue> values) {
  const std::size_t colon = placeholder.find(':');
  const std::string_view number = placeholder.substr(0, colon);
  std::size_t index = 0;
  const auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), index);
  // The whole part before the colon has to be the index: "0x", " 0" and "" fail here, as does an
  // index without a value.
  if (error != std::errc() || end != number.data() + number.size() || index >= values.size())
    return std::nullopt;
  return values[index].Text(colon == std::string_view::npos ? "" : placeholder.substr(colon + 1));
}

}  // namespace

std::optional<std::string> FormatValue::Text(std::string_view numberFormat) const {
  if (const auto* text = std::get_if<std::string_view>(&value)) return std::string(*text);
  if (const auto* boolean = std::get_if<bool>(&value)) return *boolean ? "True" : "False";
  if (const auto* number = std::get_if<double>(&value)) return TryFormatNumber(*number, numberFormat);
  if (const auto* number = std::get_if<float>(&value)) return TryFormatNumber(*number, numberFormat);
  return TryFormatNumber(std::get<std::int64_t>(value), numberFormat);
}

std::string FormatList(std::string_view format, std::span<const FormatValue> values) {
  std::string result;
  while (!format.empty()) {
    const std::size_t brace = std::min(format.find_first_of("{}"), format.size());
    result += format.substr(0, brace);
    format.remove_prefix(brace);
    if (format.empty()) break;

    if (format.starts_with("{{") || format.starts_with("}}")) {
      result += format[0];
      format.remove_prefix(2);
      continue;
    }
    const std::size_t end = format.find('}');
    if (format[0] == '{' && end != std::string_view::npos) {
      if (const auto text = Fill(format.substr(1, end - 1), values)) {
        result += *text;
        format.remove_prefix(end + 1);
        continue;
      }
    }
    // Only the brace itself is copied, so the search goes on right behind it. In "{a{0}" the first
    // try reads "a{0" and fails, but the "{0}" inside is still filled.
    result += format[0];
    format.remove_prefix(1);
  }
  return result;
}

}  // namespace Engine
