#include "navigation/router/RoutData.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::SettingsType<BaseRoutData> baseType;
const Engine::SettingsType<AlertRoutData> alertType;
const Engine::SettingsType<GlobalRoutData> globalType;
const Engine::SettingsType<RoutGroupData> groupType;

}  // namespace

void RoutData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, asset, hidePrevRout, renderMode, overrideSortOrder, sortOrder, routArgs);
}

void RoutGroupData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, routs);
}

}  // namespace Emberfield::Services::Router
