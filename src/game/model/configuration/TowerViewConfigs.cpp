#include "game/model/configuration/TowerViewConfigs.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TowerModulesViewConfig> modulesType;
const Engine::SettingsType<TowerUnitViewConfig> unitsType;

}  // namespace

void TowerModulesViewConfig::Describe(Engine::Fields& field) {
  field("modules", modules);
}

void TowerUnitViewConfig::Describe(Engine::Fields& field) {
  field("units", units);
}

}  // namespace Quenvale::Emberfield::Model
