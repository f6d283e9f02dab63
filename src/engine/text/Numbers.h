#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Numbers as texts that are the same in every language and place: "." before the decimals, no grouping.
namespace Engine {

// The plain form: 15 significant digits at most, 7 of a float; "1.5E+20", "1E-05", "NaN", "-Infinity".
std::string NumberText(double value);
std::string NumberText(float value);

// Reads a whole decimal text, blanks around it allowed; none for everything else and for what does not fit.
// A double may also be one of the infinities as NumberText writes them.
std::optional<double> ParseDouble(std::string_view text);
std::optional<std::int64_t> ParseInt64(std::string_view text);
std::optional<std::int32_t> ParseInt(std::string_view text);

// 2.5 becomes 2 and 3.5 becomes 4.
double RoundHalfEven(double value, int decimals = 0);
// 2.5 becomes 3 and -2.5 becomes -3.
double RoundHalfAway(double value, int decimals = 0);

// The nearest number of the type for doubles that lie outside; the fraction is cut off, NaN gives 0.
std::int32_t ToInt32Saturated(double value);
std::int64_t ToInt64Saturated(double value);

}  // namespace Engine
