#include "game/model/configuration/EnemyConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<EnemyConfig> type;

}  // namespace

void EnemyViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  field("groupType", groupType);
  field("targetOffset", targetOffset);
}

void EnemyData::Describe(Engine::Fields& field) {
  field("id", id);
  field("viewData", viewData);
}

const EnemyData& EnemyConfig::Get(std::int32_t id) const {
  return GetFirstWith(enemies, &EnemyData::id, id);
}

void EnemyConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("enemies", enemies);
}

}  // namespace Quenvale::Emberfield::Model
