/*
 * Looks up relics by id and reads their two bonuses per level, one for total damage and one for
 * specialType.
 */
#include "game/model/configuration/RelicsConfig.h"

#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/ValueAt.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<RelicsConfig> relicsConfigType;

}  // namespace

float RelicData::GetTotalModificatorValue(std::int32_t level) const {
  // The check keeps level 0 from becoming index -1; level 1 reads entry 0.
  return level < 1 ? 0 : ValueAt(totalDamageModificatorValues, level - 1);
}

float RelicData::GetSpecialModificatorValue(std::int32_t level) const {
  return level < 1 ? 0 : ValueAt(specialModificatorValues, level - 1);
}

void RelicData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, id, totalDamageModificatorValues);
  // Reading the old key first lets a specialType in the same data replace it. The condition keeps
  // the old key from being written.
  if (field.IsReading()) field("bonusType", specialType);  // its former name
  ENGINE_FIELDS(field, specialType, specialModificatorValues, upgradePrices, icon, titleKey);
}

const RelicData& RelicsConfig::Get(std::int32_t id) const {
  return GetFirstWith(relics, &RelicData::id, id);
}

void RelicsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, baseRelicPrice, relicPriceMultiplier, relics);
}

}  // namespace Quenvale::Emberfield::Model
