#include "game/screens/relics/RelicBonus.h"

#include "game/model/currency/FormatExtensions.h"
#include "text/NumberFormat.h"

namespace Quenvale::Emberfield::UI::Relics {
namespace {

using Model::ModificatorType;

double PercentOf(ModificatorType type, double value) {
  switch (type) {
    case ModificatorType::GoldOnline:
    case ModificatorType::GoldOffline:
    case ModificatorType::HelicopterReward:
      return (value - 1) * 100;  // factors: 1.5 is 50%
    case ModificatorType::SkillCoolDown:
      return value;  // already in per cent
    default:
      return value * 100;
  }
}

std::string PercentText(double percent) {
  const std::string text = percent < 1000 ? Engine::FormatNumber(percent, "0.##")
                                          : Model::FormatExtensions::ToBigNumberFormat(percent);
  return text + '%';
}

}  // namespace

std::string SpecialBonusText(const Model::RelicData& relic, std::int32_t level) {
  return PercentText(PercentOf(relic.specialType, relic.GetSpecialModificatorValue(level)));
}

std::string TotalDamageText(const Model::RelicData& relic, std::int32_t level) {
  return PercentText(PercentOf(ModificatorType::TotalDamage, relic.GetTotalModificatorValue(level)));
}

std::string SpecialBonusKey(ModificatorType type) {
  return "Relics/RELIC_SPECIAL_MODIFICATOR_" + std::to_string(static_cast<std::int32_t>(type));
}

}  // namespace Quenvale::Emberfield::UI::Relics
