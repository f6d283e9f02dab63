/*
 * Describes the boosters to the settings reader and looks one up by its type.
 */
#include "game/model/configuration/BoostersConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

// Nothing else here uses this object; constructing it during static initialisation is its whole
// effect.
const Engine::SettingsType<BoostersConfig> boostersConfigType;

}  // namespace

void BoosterData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, duration, value);
}

const BoosterData& BoostersConfig::Get(BoosterType type) const {
  return GetFirstWith(boosters, &BoosterData::type, type);
}

void BoostersConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, boosters);
}

}  // namespace Quenvale::Emberfield::Model
