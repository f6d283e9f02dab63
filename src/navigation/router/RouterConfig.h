#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "libs/model/BaseConfig.h"
#include "navigation/router/LoadingScreenData.h"
#include "navigation/router/RoutData.h"
#include "navigation/router/SceneRecord.h"

namespace Emberfield::Services::Router {

class SceneData final : public SceneRecord {
 public:
  const RoutKey& StartRoutKey() const { return startRoutKey; }  // opened with the scene

  void Describe(Engine::Fields& field) override;

 private:
  RoutKey startRoutKey;
};

// How long closed screens are kept, in case they are opened again. Times are seconds of the game clock.
struct RoutBufferData {
  std::int64_t checkTimer = 20;
  std::int64_t maxLifeTime = 120;
  std::int32_t releaseCount = 2;       // at most this many are deleted at a time
  std::int32_t maxContainerCount = 6;  // if there are no more than this, all are kept

  void Describe(Engine::Fields& field);
};

// Nothing uses this: the game reads the sort order of each route.
struct RoutSortOrderData {
  explicit RoutSortOrderData(std::string routDataTypeName) : routDataTypeName(std::move(routDataTypeName)) {}

  std::string routDataTypeName;
  std::int32_t defaultSortOrder = 0;
};

// All scenes, routes and loading screens. Their records are in "settings/":
//
//   { "RouterConfig": {
//     "scenes": [ { "id": "...", "sceneAsset": "main", "isMain": true, "startRoutKey": "..." } ],
//     "routGroups": [ "routes" ],
//     "startAppLoadingKey": "...",
//     "loadingScreens": [ { "id": "...", "asset": "loading/StartApp" } ],
//     "loadingScreenControllerAsset": "loading/Controller", "routerControllerAsset": "RouterController" } }
class RouterConfig final : public CustomEditor::Models::BaseConfig {
 public:
  // These return null and log an error if there is no such record. Each function reads its records only once,
  // even if there is another RouterConfig later.
  const SceneData* GetScene(const SceneKey& key) const;
  const RoutData* GetRout(const RoutKey& key) const;
  const LoadingScreenData* GetLoadingScreen(const LoadingScreenKey& key) const;  // no error for an empty key

  // The name of a route in messages: its file, or its id if there is no such route.
  static std::string RoutName(const RoutKey& key);

  static std::int32_t GetRoutSortOrder(const RoutData& data) {
    return data.OverrideSortOrder() ? data.SortOrder() : 0;
  }

  const RoutBufferData& RoutBuffer() const { return routBuffer; }
  const LoadingScreenKey& StartAppLoadingKey() const { return startAppLoadingKey; }
  Quenvale::GameCore::CatalogObjectAsset LoadingScreenControllerAsset() const {
    return loadingScreenControllerAsset;
  }
  Quenvale::GameCore::CatalogObjectAsset RouterControllerAsset() const { return routerControllerAsset; }

  void Describe(Engine::Fields& field) override;

 private:
  std::vector<SceneData> scenes;
  std::vector<RoutGroupData> routGroups;
  RoutBufferData routBuffer;
  LoadingScreenKey startAppLoadingKey;
  std::vector<LoadingScreenData> loadingScreens;
  Engine::Template loadingScreenControllerAsset;
  Engine::Template routerControllerAsset;

  // Where tools could write the tables of keys. Nothing uses these paths.
  std::string loadingScreenKeysScriptPath;
  std::string sceneKeysScriptPath;
  std::string routKeysScriptPath;
  std::string routDataKeysScriptPath;
};

}  // namespace Emberfield::Services::Router
