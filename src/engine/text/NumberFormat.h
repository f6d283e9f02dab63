#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Writes numbers in a given format, which is one of
//
//   ""            the plain form of Numbers.h, also written "G"
//   "D2"          a whole number with at least 2 digits
//   "F2", "N0"    2 or 0 decimals (2 if there is no number); "N" also puts commas between the thousands
//   "X2"          an int or std::int64_t in base 16 with at least 2 digits; "x2" writes small letters
//   "+#;-#;0"     a picture: "0" is a digit that is always shown, "#" one that is left out if it is a zero at
//                 the start or the end. So "0.##" shows at most two decimals. "E00" shows an exponent. ";"
//                 separates the parts for positive numbers, negative numbers and zero. All else is copied.
//
// Halves are rounded away from zero.
namespace Engine {

// Empty if the format isn't valid.
std::optional<std::string> TryFormatNumber(double number, std::string_view format);
std::optional<std::string> TryFormatNumber(float number, std::string_view format);
std::optional<std::string> TryFormatNumber(std::int64_t number, std::string_view format);

// These use the plain form if the format isn't valid.
std::string FormatNumber(double number, std::string_view format);
std::string FormatNumber(float number, std::string_view format);
std::string FormatNumber(std::int64_t number, std::string_view format);
inline std::string FormatNumber(int number, std::string_view format) {
  return FormatNumber(std::int64_t{number}, format);
}

}  // namespace Engine
