#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tools/router/LoadedParts.h"
#include "tools/router/RoutData.h"

namespace ToolsCollection::Router {

// The sort order for one kind of routes, counted from the route below.
struct RoutSortOrderData {
  std::string routDataTypeName;  // "ToolsCollection.Router.AlertRoutData"
  std::int32_t defaultSortOrder = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, routDataTypeName, defaultSortOrder); }
};

// How long closed screens are kept, in case they are opened again. Times are seconds of real time.
struct RoutBufferData {
  float checkTime = 10;
  float maxLifeTime = 120;
  std::int32_t releaseCount = 1;       // the most screens that are released at a time
  std::int32_t maxContainerCount = 2;  // all screens are kept up to this number

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, checkTime, maxLifeTime, releaseCount, maxContainerCount);
  }
};

// All that the router can open.
//
//   { "ToolsCollection.Router.RouterConfig": {
//     "routGroups": ["screens"], "exitRoutKey": "exit",
//     "scenes": [{ "id": "cellar", "sceneAsset": "cellar", "isMain": true }],
//     "startAppLoadingKey": "start", "loadingScreens": [{ "id": "start", "asset": "Loading" }],
//     "loadingScreenControllerAsset": "LoadingScreens", "routerControllerAsset": "Router" } }
class RouterConfig final : public ScriptableConfig {
 public:
  // Null, with an error in the log, if there is no such record. The first call of each function keeps the
  // records for the whole run, so a second RouterConfig is ignored.
  const RoutData* GetRout(const RoutKey& key) const;
  const SceneData* GetScene(const SceneKey& key) const;
  const LoadingScreenData* GetLoadingScreen(const LoadingScreenKey& key) const;  // no error without a key
  std::int32_t GetRoutSortOrder(const RoutData& data) const;                     // 0 if its kind has none

  // Opened by the back key if nothing can be closed.
  const RoutKey& ExitRoutKey() const { return exitRoutKey; }
  const RoutBufferData& RoutBuffer() const { return routBuffer; }
  const LoadingScreenKey& StartAppLoadingKey() const { return startAppLoadingKey; }
  CatalogObjectAsset LoadingScreenControllerAsset() const { return loadingScreenControllerAsset; }
  CatalogObjectAsset RouterControllerAsset() const { return routerControllerAsset; }

  void Describe(Engine::Fields& field) override;

 private:
  std::vector<Engine::Settings<RoutGroupData>> routGroups;
  std::vector<RoutSortOrderData> routSortOrders;
  RoutKey exitRoutKey;
  RoutBufferData routBuffer;
  std::vector<SceneData> scenes;
  LoadingScreenKey startAppLoadingKey;
  std::vector<LoadingScreenData> loadingScreens;
  Engine::Template loadingScreenControllerAsset;
  Engine::Template routerControllerAsset;
};

}  // namespace ToolsCollection::Router
