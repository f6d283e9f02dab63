/*
 * Looks up modules by id and works out their attack and price per level from the lists in the
 * settings.
 */
#include "game/model/configuration/ModulesConfig.h"

#include <cmath>

#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/ValueAt.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<ModulesConfig> modulesConfigType;

}  // namespace

float ModuleData::GetModuleAttack(std::int32_t level) const {
  // Level 0 has no entry and gives no attack; level 1 reads entry 0.
  return level < 1 ? 0 : ValueAt(damageProgression, level - 1);
}

// Rounded, because players only have whole amounts of a currency.
double ModuleData::GetModulePrice(std::int32_t level) const {
  // The index is the present level, so this is the price of the next one: level 0 reads entry 0,
  // the price of level 1. GetModuleHardPrice multiplies the rounded result.
  return std::nearbyint(ValueAt(upgradePrices, level));
}

void ModuleData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, label, localTitle, id, attackCooldown, currencyType, levelToUnlock, upgradePrices,
                hardPriceMultiplier, damageProgression, abilitiesData, viewData);
}

const ModuleData& ModulesConfig::Get(std::int32_t id) const {
  return GetFirstWith(modules, &ModuleData::id, id);
}

void ModulesConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, modules);
}

}  // namespace Quenvale::Emberfield::Model
