#include "tools/router/RoutData.h"

namespace ToolsCollection::Router {
namespace {

const Engine::SettingsType<BaseRoutData> baseType;
const Engine::SettingsType<AlertRoutData> alertType;
const Engine::SettingsType<RoutGroupData> groupType;

}  // namespace

void RoutData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, asset, hidePrevRout, overrideSortOrder, sortOrder);
}

void RoutGroupData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, routs);
}

}  // namespace ToolsCollection::Router
