#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Numbers as texts, the same in every language: "." before the decimals, no grouping.
namespace Engine {

// The plain form: 15 significant digits at most, 7 of a float; "1.5E+20", "1E-05", "NaN", "-Infinity".
std::string NumberText(double value);
std::string NumberText(float value);

// These read a decimal number, which can have blanks around it. Empty for other texts, and if the number
// doesn't fit. ParseDouble also reads infinities, as NumberText writes them.
std::optional<double> ParseDouble(std::string_view text);
std::optional<std::int64_t> ParseInt64(std::string_view text);
std::optional<std::int32_t> ParseInt(std::string_view text);

// 2.5 becomes 2 and 3.5 becomes 4.
double RoundHalfEven(double value, int decimals = 0);
// 2.5 becomes 3 and -2.5 becomes -3.
double RoundHalfAway(double value, int decimals = 0);

// These cut off the fraction. A number that doesn't fit gives the nearest one that does, NaN gives 0.
std::int32_t ToInt32Saturated(double value);
std::int64_t ToInt64Saturated(double value);

}  // namespace Engine
