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
  field("asset", asset);
  field("hidePrevRout", hidePrevRout);
  field("renderMode", renderMode);
  field("overrideSortOrder", overrideSortOrder);
  field("sortOrder", sortOrder);
  field("routArgs", routArgs);
}

void RoutGroupData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  field("routs", routs);
}

}  // namespace Emberfield::Services::Router
