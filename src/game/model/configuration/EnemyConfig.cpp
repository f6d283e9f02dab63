/*
 * Describes the enemies to the settings reader and finds one by its id.
 */
#include "game/model/configuration/EnemyConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<EnemyConfig> enemyConfigType;

}  // namespace

void EnemyViewData::Describe(Engine::Fields& field) {
  // The base adds skeletonAsset and skin to the same fields object, so documents write them beside
  // groupType and targetOffset, not nested.
  BaseViewData::Describe(field);
  ENGINE_FIELDS(field, groupType, targetOffset);
}

void EnemyData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, id, viewData);
}

const EnemyData& EnemyConfig::Get(std::int32_t id) const {
  return GetFirstWith(enemies, &EnemyData::id, id);
}

void EnemyConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, enemies);
}

}  // namespace Quenvale::Emberfield::Model
