/*
 * Converts between numbers and texts, and rounds or narrows doubles. Each group of public
 * functions shares one helper: PlainForm writes, ParseWhole reads whole numbers, Rounded and
 * Saturated do the arithmetic. The readers demand that std::from_chars uses up all that Bare
 * leaves, so "12a" is refused and not read as 12.
 */
#include "text/Numbers.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <limits>

#include "text/Unicode.h"

namespace Engine {
namespace {

constexpr std::string_view kInfinity = "Infinity";

std::string PlainForm(double value, int digits) {
  if (std::isnan(value)) return "NaN";
  if (std::isinf(value)) return value > 0 ? std::string(kInfinity) : "-" + std::string(kInfinity);
  if (value == 0) return "0";  // also for a negative zero
  return fmt::format("{:.{}G}", value, digits);
}

// Removes blanks around the text and a plus in front, which std::from_chars doesn't read.
std::string_view Bare(std::string_view text) {
  text = Trim(text);
  // The plus stays in front of a minus, or "+-5" would be read as -5.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  return text;
}

template <class Number>
std::optional<Number> ParseWhole(std::string_view text) {
  text = Bare(text);
  Number number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  return number;
}

template <class Number>
Number Saturated(double value) {
  if (std::isnan(value)) return 0;
  // The largest Number may not be exact as a double, so this compares with the number after it.
  const double beyond = -static_cast<double>(std::numeric_limits<Number>::min());
  // For std::int32_t `beyond` is 2147483648, so 2147483647.5 still reaches the cast, which cuts it
  // to the largest value. Casting a double that doesn't fit is undefined, so both ends are settled
  // first.
  if (value >= beyond) return std::numeric_limits<Number>::max();
  if (value < -beyond) return std::numeric_limits<Number>::min();
  return static_cast<Number>(value);
}

template <class Round>
double Rounded(double value, int decimals, Round round) {
  if (decimals <= 0) return round(value);
  const double factor = std::pow(10.0, decimals);
  // 0.125 with two decimals gives 12.5, which ends as 0.12 or 0.13 depending on `round`. The
  // negated comparison below is also true for NaN, which is returned as it is.
  const double scaled = value * factor;
  // Beyond 2^53 a double has no fraction left to round.
  if (!(std::abs(scaled) < 9007199254740992.0)) return value;
  return round(scaled) / factor;
}

}  // namespace

std::string NumberText(double value) {
  return PlainForm(value, 15);
}
std::string NumberText(float value) {
  return PlainForm(value, 7);
}

std::optional<double> ParseDouble(std::string_view text) {
  text = Bare(text);
  if (text == kInfinity) return std::numeric_limits<double>::infinity();
  if (text.starts_with('-') && text.substr(1) == kInfinity) return -std::numeric_limits<double>::infinity();

  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // std::from_chars also reads "inf" and "nan" in any case. The check for finite numbers refuses
  // those, so the "NaN" of NumberText can't be read back.
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number)) return std::nullopt;
  return number;
}

std::optional<std::int64_t> ParseInt64(std::string_view text) {
  return ParseWhole<std::int64_t>(text);
}
std::optional<std::int32_t> ParseInt(std::string_view text) {
  return ParseWhole<std::int32_t>(text);
}

double RoundHalfEven(double value, int decimals) {
  // std::nearbyint follows the current floating-point rounding mode, which is half to even unless
  // the program changes it.
  return Rounded(value, decimals, [](double scaled) { return std::nearbyint(scaled); });
}

double RoundHalfAway(double value, int decimals) {
  return Rounded(value, decimals, [](double scaled) { return std::round(scaled); });
}

std::int32_t ToInt32Saturated(double value) {
  return Saturated<std::int32_t>(value);
}
std::int64_t ToInt64Saturated(double value) {
  return Saturated<std::int64_t>(value);
}

}  // namespace Engine
