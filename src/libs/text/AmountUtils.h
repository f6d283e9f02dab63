#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quenvale::GameCore {

// The suffixes of large numbers: entry i stands for 1000 to the power i.
struct AmountMultipliers {
  AmountMultipliers();

  std::vector<std::string> standard;
  std::vector<std::string> custom;  // in the player's language; empty until they are set
};

// Large numbers as short texts: "1.5k", "12.3M".
namespace AmountUtils {

inline constexpr std::string_view BaseMultipliers =
    "|k|M|G|T|P|E|Z|Y|kY|MY|GY|TY|PY|EY|ZY|YY|kYY|MYY|GYY|TYY|PYY|EYY|ZYY|YYY";
// The amount and its suffix.
inline constexpr std::string_view DefaultFormat = "{0:0.##}{1}";

// Sets the suffixes, separated by "|". The first one is for numbers below a thousand, and isn't shown. An
// empty text changes nothing.
void SetupMultipliersFromString(std::string_view multipliersStr);

// Amounts below a thousand, and all negative ones, are written as whole numbers without a suffix. `truncate`
// drops the fraction of the full amount before it is shortened.
std::string ToPrettyString(double amount, bool truncate = false, std::string_view format = DefaultFormat,
                           bool useDefaultMultipliers = false);

}  // namespace AmountUtils
}  // namespace Quenvale::GameCore
