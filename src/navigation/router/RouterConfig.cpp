/*
 * Finds scenes, routes and loading screens by id. The lookup tables live in the shared Tables
 * object, not in the config, and each is filled by the first lookup that needs it. They point at
 * the config's own records, so the lists must not be changed or moved after that.
 */
#include "navigation/router/RouterConfig.h"

#include "application/Application.h"
#include "core/results/Logger.h"
#include "navigation/router/RecordTable.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::SettingsType<RouterConfig> routerConfigType;

struct Tables {
  RecordTable<SceneData> scenes;
  RecordTable<RoutData> routs;
  RecordTable<LoadingScreenData> loadingScreens;
};

template <class Record>
const Record* FindIn(const RecordTable<Record>& table, const std::string& id, const std::string& message) {
  // Find needs a filled table, so the callers fill theirs first.
  const Record* found = table.Find(id);
  if (!found) Quenvale::GameCore::Logger::Error("RouterConfig", message + id);
  return found;
}

}  // namespace

const SceneData* RouterConfig::GetScene(const SceneKey& key) const {
  auto& table = Engine::The<Tables>().scenes;
  if (!table.IsFilled()) table.Fill(scenes);
  return FindIn(table, key, "Сцены с указанным ключом не существует: ");
}

const RoutData* RouterConfig::GetRout(const RoutKey& key) const {
  auto& table = Engine::The<Tables>().routs;
  if (!table.IsFilled()) {
    // Collects the routes of all groups before filling, so that an id used in two different groups
    // is noticed too. Fill then throws and leaves the table unfilled, and the next call tries
    // again.
    std::vector<const RoutData*> all;
    for (const auto& group : routGroups) {
      for (const auto& rout : group.Routs()) all.push_back(&*rout);
    }
    table.Fill(all);
  }
  return FindIn(table, key, "Роута с указанным ключом не существует: ");
}

std::string RouterConfig::RoutName(const RoutKey& key) {
  const auto& table = Engine::The<Tables>().routs;
  // Being static, this has no config to fill the table from. Until the first GetRout it returns
  // the id, even for a route that exists.
  const RoutData* rout = table.IsFilled() ? table.Find(key) : nullptr;
  return rout ? RecordTable<RoutData>::NameOf(*rout) : key.ToString();
}

const LoadingScreenData* RouterConfig::GetLoadingScreen(const LoadingScreenKey& key) const {
  // Comes before the fill, so an empty key doesn't read the records either.
  if (!key.IsValid()) return nullptr;
  auto& table = Engine::The<Tables>().loadingScreens;
  if (!table.IsFilled()) table.Fill(loadingScreens);
  return FindIn(table, key, "Экрана загрузки с указанным ключом не существует: ");
}

void SceneData::Describe(Engine::Fields& field) {
  SceneRecord::Describe(field);
  ENGINE_FIELDS(field, startRoutKey);
}

void RoutBufferData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, checkTimer, maxLifeTime, releaseCount, maxContainerCount);
}

void RouterConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, scenes, routGroups, routBuffer, startAppLoadingKey, loadingScreens,
                loadingScreenControllerAsset, routerControllerAsset, loadingScreenKeysScriptPath,
                sceneKeysScriptPath, routKeysScriptPath, routDataKeysScriptPath);
}

}  // namespace Emberfield::Services::Router
