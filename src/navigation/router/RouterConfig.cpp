#include "navigation/router/RouterConfig.h"

#include <optional>
#include <stdexcept>
#include <unordered_map>

#include "application/Application.h"
#include "core/results/Logger.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::SettingsType<RouterConfig> type;

// How messages call a record.
const std::string& NameOf(const RoutData& rout) {
  return rout.Name();
}
const std::string& NameOf(const CustomEditor::Models::Entity& record) {
  return record.Title();
}

template <class Record>
class Table {
 public:
  using Key = RouterKey<Record>;

  bool IsFilled() const { return records.has_value(); }
  void Fill(const std::vector<const Record*>& all) {
    std::unordered_map<Key, const Record*> byKey;
    for (const Record* record : all) {
      const auto [place, isNew] = byKey.emplace(record->Id(), record);
      if (isNew) continue;
      throw std::runtime_error("The router's settings have two records with the id " + record->Id() + ": \"" +
                               NameOf(*place->second) + "\" and \"" + NameOf(*record) + '"');
    }
    records = std::move(byKey);
  }
  const Record* Find(const Key& key) const {
    const auto found = records->find(key);
    return found == records->end() ? nullptr : found->second;
  }
  const Record* Find(const Key& key, const std::string& message) const {
    const Record* found = Find(key);
    if (!found) Quenvale::GameCore::Logger::Error("RouterConfig", message + key.ToString());
    return found;
  }

 private:
  std::optional<std::unordered_map<Key, const Record*>> records;
};

// Settings stay where they are as long as the program runs.
struct Tables {
  Table<SceneData> scenes;
  Table<RoutData> routs;
  Table<LoadingScreenData> loadingScreens;
};

template <class Record>
std::vector<const Record*> PointersTo(const std::vector<Record>& records) {
  std::vector<const Record*> pointers;
  for (const Record& record : records) pointers.push_back(&record);
  return pointers;
}

}  // namespace

const SceneData* RouterConfig::GetScene(const SceneKey& key) const {
  auto& table = Engine::The<Tables>().scenes;
  if (!table.IsFilled()) table.Fill(PointersTo(scenes));
  return table.Find(key, "Сцены с указанным ключом не существует: ");
}

const RoutData* RouterConfig::GetRout(const RoutKey& key) const {
  auto& table = Engine::The<Tables>().routs;
  if (!table.IsFilled()) {
    std::vector<const RoutData*> all;
    for (const auto& group : routGroups) {
      for (const auto& rout : group.Routs()) all.push_back(&*rout);
    }
    table.Fill(all);
  }
  return table.Find(key, "Роута с указанным ключом не существует: ");
}

std::string RouterConfig::RoutName(const RoutKey& key) {
  const auto& table = Engine::The<Tables>().routs;
  const RoutData* rout = table.IsFilled() ? table.Find(key) : nullptr;
  return rout ? rout->Name() : key.ToString();
}

const LoadingScreenData* RouterConfig::GetLoadingScreen(const LoadingScreenKey& key) const {
  if (!key.IsValid()) return nullptr;
  auto& table = Engine::The<Tables>().loadingScreens;
  if (!table.IsFilled()) table.Fill(PointersTo(loadingScreens));
  return table.Find(key, "Экрана загрузки с указанным ключом не существует: ");
}

void SceneData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  ENGINE_FIELDS(field, sceneAsset, isMain, startRoutKey);
}

void LoadingScreenData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  ENGINE_FIELDS(field, asset);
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
