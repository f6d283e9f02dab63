/*
 * Describes the fields of routes to the settings system, and builds a group's routes from the
 * files in the folder it names.
 */
#include "navigation/router/RoutData.h"

#include "data/Assets.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::SettingsType<BaseRoutData> baseRoutDataType;
const Engine::SettingsType<AlertRoutData> alertRoutDataType;
const Engine::SettingsType<GlobalRoutData> globalRoutDataType;

}  // namespace

void RoutData::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, asset, hidePrevRout, renderMode, overrideSortOrder, sortOrder, staysOnTop, staysOpen,
                routArgs);
}

void DescribeValue(Engine::Field& field, RoutGroupData& group) {
  DescribeValue(field, group.folder);
  // When nothing is being read, the folder name is all that a group describes.
  if (!field.IsReading()) return;
  Engine::Json files = Engine::Json::Array();
  for (const std::string& name : Engine::ListAssets("settings/" + group.folder, ".json")) {
    // The folder "routes" and the name "a" give "routes/a"; the routes are then read as if the
    // document had listed them.
    files.Add(group.folder + "/" + name);
  }
  if (files.Count() == 0) field.AddProblem("there are no routes in settings/" + group.folder);
  Engine::Field all(field, "routs", files);
  DescribeValue(all, group.routs);
}

}  // namespace Emberfield::Services::Router
