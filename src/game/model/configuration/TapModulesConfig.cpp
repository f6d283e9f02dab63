#include "game/model/configuration/TapModulesConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TapModulesConfig> type;

}  // namespace

void TapModuleData::Describe(Engine::Fields& field) {
  field("label", label);
  field("id", id);
  field("viewData", viewData);
}

const TapModuleData& TapModulesConfig::Get(std::int32_t id) const {
  return GetFirstWith(modules, &TapModuleData::id, id);
}

void TapModulesConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("modules", modules);
}

}  // namespace Quenvale::Emberfield::Model
