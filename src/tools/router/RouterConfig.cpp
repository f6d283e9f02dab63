/*
 * Looks up routes, scenes, loading screens and default sort orders in the configuration. Each
 * table is filled from the configuration's lists by the first lookup that needs it, and later
 * lookups go straight to the table. A key without a record gives null and a logged error, so
 * callers must check the result.
 */
#include "tools/router/RouterConfig.h"

#include <optional>
#include <unordered_map>

#include "application/Application.h"
#include "navigation/router/RecordTable.h"
#include "tools/services/ContextDebug.h"

namespace ToolsCollection::Router {
namespace {

using Emberfield::Services::Router::RecordTable;

const Engine::SettingsType<RouterConfig> routerConfigType;

// Reached through Engine::The, so these tables are shared by all RouterConfig objects and don't
// belong to one of them.
struct Tables {
  RecordTable<RoutData> routs;
  RecordTable<SceneData> scenes;
  RecordTable<LoadingScreenData> loadingScreens;
  std::optional<std::unordered_map<std::string, std::int32_t>> sortOrders;  // by routDataTypeName
};

template <class Record>
const Record* FindIn(const RecordTable<Record>& table, const Key<Record>& key, const std::string& message) {
  const Record* found = table.Find(key);
  if (!found) ContextDebug::Error("RouterConfig", message + key.ToString());
  return found;
}

}  // namespace

const RoutData* RouterConfig::GetRout(const RoutKey& key) const {
  auto& table = Engine::The<Tables>().routs;
  if (!table.IsFilled()) {
    std::vector<const RoutData*> all;
    for (const auto& group : routGroups) {
      // Flattens the groups into one list, so a key is looked up without regard to its group. The
      // pointers refer to the settings objects themselves, not to copies.
      for (const auto& rout : group->Routs()) all.push_back(&*rout);
    }
    table.Fill(all);
  }
  return FindIn(table, key, "Роута с указанным ключом не существует: ");
}

const SceneData* RouterConfig::GetScene(const SceneKey& key) const {
  auto& table = Engine::The<Tables>().scenes;
  if (!table.IsFilled()) table.Fill(scenes);
  return FindIn(table, key, "Сцены с указанным ключом не существует: ");
}

const LoadingScreenData* RouterConfig::GetLoadingScreen(const LoadingScreenKey& key) const {
  // Having no loading screen is a normal choice, so an invalid key returns before FindIn could log
  // an error.
  if (!key.IsValid()) return nullptr;
  auto& table = Engine::The<Tables>().loadingScreens;
  if (!table.IsFilled()) table.Fill(loadingScreens);
  return FindIn(table, key, "Экрана загрузки с указанным ключом не существует: ");
}

std::int32_t RouterConfig::GetRoutSortOrder(const RoutData& data) const {
  auto& orders = Engine::The<Tables>().sortOrders;
  if (!orders) {
    orders.emplace();
    // emplace keeps the first entry for a name: if one type is listed with 10 and then with 20,
    // its order is 10.
    for (const auto& order : routSortOrders) orders->emplace(order.routDataTypeName, order.defaultSortOrder);
  }
  // typeid of a reference gives the object's actual class, so an AlertRoutData passed as RoutData
  // is found under its own name. The configured names must match this text exactly.
  const auto found = orders->find(Engine::ReadableName(typeid(data)));
  return found == orders->end() ? 0 : found->second;
}

void RouterConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, routGroups, routSortOrders, exitRoutKey, routBuffer, scenes, startAppLoadingKey,
                loadingScreens, loadingScreenControllerAsset, routerControllerAsset);
}

}  // namespace ToolsCollection::Router
