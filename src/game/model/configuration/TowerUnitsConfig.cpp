#include "game/model/configuration/TowerUnitsConfig.h"

#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/LastReached.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TowerUnitsConfig> type;

}  // namespace

const std::string& UnitEvolutionData::GetSkin(std::int32_t level) const {
  const auto* stage = FindLastReached(stages, level);
  if (!stage) throw std::runtime_error(nameKey + " has no skin for level " + std::to_string(level));
  return stage->skin;
}

void UnitEvolutionData::Describe(Engine::Fields& field) {
  field("title", title);
  field("nameKey", nameKey);
  field("descKey", descKey);
  field("evolveLevel", evolveLevel);
  field("evolutions", evolutions);
  field("skeletonDataAsset", skeletonDataAsset);
  field("stages", stages);
  field("missile", missile);
  if (field.IsReading()) field("abilityType", modificatorType);  // its former name
  field("modificatorType", modificatorType);
}

void TowerUnitData::Describe(Engine::Fields& field) {
  field("title", title);
  field("id", id);
  field("basePrice", basePrice);
  field("baseAttack", baseAttack);
  field("attackCooldown", attackCooldown);
  field("upgradePriceData", upgradePriceData);
  field("powerUpData", powerUpData);
  field("evolutionsData", evolutionsData);
  field("abilityData", abilityData);
}

const TowerUnitData& TowerUnitsConfig::Get(std::int32_t id) const {
  return GetFirstWith(units, &TowerUnitData::id, id);
}

void TowerUnitsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("units", units);
}

}  // namespace Quenvale::Emberfield::Model
