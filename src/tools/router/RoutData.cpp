/*
 * Registers the route settings types and lists their stored fields. Base and alert routes have the
 * same fields; their type matters when RouterConfig looks up a default sort order.
 */
#include "tools/router/RoutData.h"

namespace ToolsCollection::Router {
namespace {

const Engine::SettingsType<BaseRoutData> baseRoutDataType;
const Engine::SettingsType<AlertRoutData> alertRoutDataType;
const Engine::SettingsType<RoutGroupData> routGroupDataType;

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
