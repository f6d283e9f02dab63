/*
 * Finds a hero's form by its id and names the fields of the settings, with those of the base class
 * first.
 */
#include "game/model/configuration/UnitsConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<UnitsConfig> unitsConfigType;

}  // namespace

const UnitData& UnitsConfig::Get(std::int32_t id) const {
  return GetFirstWith(units, &UnitData::id, id);
}

void UnitsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, units);
}

}  // namespace Quenvale::Emberfield::Model
