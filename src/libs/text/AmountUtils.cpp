#include "libs/text/AmountUtils.h"

#include <cmath>

#include "application/Application.h"
#include "text/Format.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

std::vector<std::string> SplitMultipliers(std::string_view text) {
  const auto pieces = Engine::Split(text, "|");
  return {pieces.begin(), pieces.end()};
}

}  // namespace

AmountMultipliers::AmountMultipliers() : standard(SplitMultipliers(AmountUtils::BaseMultipliers)) {}

void AmountUtils::SetupMultipliersFromString(std::string_view multipliersStr) {
  if (multipliersStr.empty()) return;
  Engine::The<AmountMultipliers>().custom = SplitMultipliers(multipliersStr);
}

std::string AmountUtils::ToPrettyString(double amount, bool truncate, std::string_view format,
                                        bool useDefaultMultipliers) {
  if (amount < 1000) return Engine::FormatNumber(amount, "0.");

  const auto& [standard, custom] = Engine::The<AmountMultipliers>();
  const auto& multipliers = useDefaultMultipliers || custom.empty() ? standard : custom;
  if (truncate) amount = std::trunc(amount);
  std::size_t step = 0;
  while (amount >= 1000 && step + 1 < multipliers.size()) {
    amount *= 0.001;
    ++step;
  }
  return Engine::Format(format, amount, multipliers[step]);
}

}  // namespace Quenvale::GameCore
