#include "game/model/configuration/AbilitiesConfig.h"

#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/LastReached.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<AbilitiesConfig> entered;

}  // namespace

void AbilityEffect::Describe(Engine::Fields& field) {
  field("abilityType", abilityType);
  field("missileViewData", missileViewData);
  field("summonViewData", summonViewData);
}

void AbilityViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  field("abilityEffect", abilityEffect);
}

void AbilityPowerUpData::Describe(Engine::Fields& field) {
  field("level", level);
  field("multiplier", multiplier);
}

double SkillData::GetAbilityValue(std::int32_t level) const {
  if (level < 0) return baseValue;
  const auto* powerUp = FindLastReached(powerUpData, level);
  return powerUp ? powerUp->multiplier : 1;
}

void SkillData::Describe(Engine::Fields& field) {
  field("title", title);
  field("type", type);
  field("cooldown", cooldown);
  field("duration", duration);
  field("baseValue", baseValue);
  field("viewData", viewData);
  field("basePrice", basePrice);
  field("upgradePriceData", upgradePriceData);
  field("powerUpData", powerUpData);
}

const SkillData& AbilitiesConfig::Get(SkillType type) const {
  return GetFirstWith(abilities, &SkillData::type, type);
}

void AbilitiesConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("abilities", abilities);
}

}  // namespace Quenvale::Emberfield::Model
