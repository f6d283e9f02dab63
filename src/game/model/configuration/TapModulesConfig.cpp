/*
 * Describes the tap modules with their views and finds one by its id, whatever its place in the
 * list.
 */
#include "game/model/configuration/TapModulesConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TapModulesConfig> tapModulesConfigType;

}  // namespace

void TapModuleData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, label, id, viewData);
}

const TapModuleData& TapModulesConfig::Get(std::int32_t id) const {
  return GetFirstWith(modules, &TapModuleData::id, id);
}

void TapModulesConfig::Describe(Engine::Fields& field) {
  // This override replaces the base's, so the fields of BaseConfig are described only through this
  // call.
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, modules);
}

}  // namespace Quenvale::Emberfield::Model
