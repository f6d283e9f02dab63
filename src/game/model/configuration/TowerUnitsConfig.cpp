/*
 * Finds a hero's record by id and a form's skin by level in the older settings, and names the
 * fields that the engine reads and writes for them.
 */
#include "game/model/configuration/TowerUnitsConfig.h"

#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/LastReached.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TowerUnitsConfig> towerUnitsConfigType;

}  // namespace

const std::string& UnitEvolutionData::GetSkin(std::int32_t level) const {
  const auto* stage = FindLastReached(stages, level);
  if (!stage) throw std::runtime_error(nameKey + " has no skin for level " + std::to_string(level));
  return stage->skin;
}

void UnitEvolutionData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, nameKey, descKey, evolveLevel, evolutions, skeletonDataAsset, stages, missile);
  // While reading, the old name is tried first, so a value under the current name, read next,
  // replaces it. Writing uses the current name alone.
  if (field.IsReading()) field("abilityType", modificatorType);  // its former name
  ENGINE_FIELDS(field, modificatorType);
}

void TowerUnitData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, id, basePrice, baseAttack, attackCooldown, upgradePriceData, powerUpData,
                evolutionsData, abilityData);
}

const TowerUnitData& TowerUnitsConfig::Get(std::int32_t id) const {
  return GetFirstWith(units, &TowerUnitData::id, id);
}

void TowerUnitsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, units);
}

}  // namespace Quenvale::Emberfield::Model
