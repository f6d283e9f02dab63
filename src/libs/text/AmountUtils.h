#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quenvale::GameCore {

// The suffixes of large numbers: entry i stands for 1000 to the power i.
struct AmountMultipliers {
  AmountMultipliers();

  std::vector<std::string> standard;
  std::vector<std::string> custom;  // in the player's language; empty until there are any
};

// Large numbers as short texts: "1.5k", "12.3M".
namespace AmountUtils {

inline constexpr std::string_view BaseMultipliers =
    "|k|M|G|T|P|E|Z|Y|kY|MY|GY|TY|PY|EY|ZY|YY|kYY|MYY|GYY|TYY|PYY|EYY|ZYY|YYY";
// The amount and its suffix.
inline constexpr std::string_view DefaultFormat = "{0:0.##}{1}";

// The suffixes, apart by "|", from the one for numbers below a thousand (mostly empty) on. An empty text
// changes nothing.
void SetupMultipliersFromString(std::string_view multipliersStr);

// Below a thousand, and for all negative amounts, a whole number without a suffix. Truncate drops the
// fraction of the full amount, before it is shortened.
std::string ToPrettyString(double amount, bool truncate = false, std::string_view format = DefaultFormat,
                           bool useDefaultMultipliers = false);

}  // namespace AmountUtils
}  // namespace Quenvale::GameCore
