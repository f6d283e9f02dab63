#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Numbers written as a number format asks. It is one of
//
//   ""            the plain form of Numbers.h, also written "G"
//   "D2"          a whole number of at least so many digits
//   "F2", "N0"    so many decimals (two if not said), with N also commas between the thousands
//   "X2"          a whole number in base 16, of at least so many digits; "x2" in small letters
//   "+#;-#;0"     a picture: 0 is a digit that is always there, # one that is there if it counts, so "0.##"
//   shows
//                 two decimals at most. "E00" asks for an exponent. ";" sets apart the parts for positive
//                 numbers, negative ones and zero. Everything else is copied.
//
// Halves are rounded away from zero.
namespace Engine {

// None for a format that is none of these.
std::optional<std::string> TryFormatNumber(double number, std::string_view format);
std::optional<std::string> TryFormatNumber(float number, std::string_view format);
std::optional<std::string> TryFormatNumber(std::int64_t number, std::string_view format);

// The same, with the plain form for what is no format.
std::string FormatNumber(double number, std::string_view format);
std::string FormatNumber(float number, std::string_view format);
std::string FormatNumber(std::int64_t number, std::string_view format);
inline std::string FormatNumber(int number, std::string_view format) {
  return FormatNumber(std::int64_t{number}, format);
}

}  // namespace Engine
