/*
 * Names the one list that each of the two older view settings holds, modules or units, and gives
 * both classes a settings type.
 */
#include "game/model/configuration/TowerViewConfigs.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TowerModulesViewConfig> towerModulesViewConfigType;
const Engine::SettingsType<TowerUnitViewConfig> towerUnitViewConfigType;

}  // namespace

void TowerModulesViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, modules);
}

void TowerUnitViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, units);
}

}  // namespace Quenvale::Emberfield::Model
