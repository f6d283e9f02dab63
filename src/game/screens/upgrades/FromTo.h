#pragma once

#include <string>
#include <string_view>

namespace Quenvale::Emberfield::UI {

// Pictures that stand before an amount in place of a word.
inline constexpr const char* kGoldSign = "<sprite=0> ";
inline constexpr const char* kDamageSign = "<sprite=2> ";

// "3 > 4": what a purchase changes. The ">" is the picture of an arrow, and the new value is green.
std::string FromTo(const std::string& now, const std::string& then);

// "384 > 1.44K/SEC". If different numbers look the same, it shows their difference: "5 +0.2 GOLD".
std::string FromTo(double now, double then, std::string_view unit = {});

}  // namespace Quenvale::Emberfield::UI
