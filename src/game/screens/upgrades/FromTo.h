#pragma once

#include <string>
#include <string_view>

namespace Quenvale::Emberfield::UI {

// They stand before an amount in place of a word.
inline constexpr const char* kGoldSign = "<sprite=0> ";
inline constexpr const char* kDamageSign = "<sprite=2> ";

// What a purchase changes, as all rows and panels write it: "3 > 4", with an arrow in between and green from
// there on.
std::string FromTo(const std::string& now, const std::string& then);

// "384 > 1.44K/SEC". Where both numbers read alike, it says by how much they differ: "5 +0.2 GOLD".
std::string FromTo(double now, double then, std::string_view unit = {});

}  // namespace Quenvale::Emberfield::UI
