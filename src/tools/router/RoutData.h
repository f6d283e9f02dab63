#pragma once

#include <cstdint>
#include <vector>

#include "data/Settings.h"
#include "tools/assets/CatalogAssets.h"
#include "tools/models/Key.h"
#include "tools/models/Models.h"

namespace ToolsCollection::Router {

// A screen or popup that the router opens. Its template carries a RoutContainer.
class RoutData : public ScriptableEntity {
 public:
  CatalogObjectAsset Asset() const { return asset; }
  bool HidePrevRout() const { return hidePrevRout; }  // hides the route right below
  // Both are for the application: the router puts each new route above the others.
  bool OverrideSortOrder() const { return overrideSortOrder; }
  std::int32_t SortOrder() const { return sortOrder; }

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template asset;
  bool hidePrevRout = true;
  bool overrideSortOrder = false;
  std::int32_t sortOrder = 0;
};

using RoutKey = Key<RoutData>;

class BaseRoutData final : public RoutData {};
class AlertRoutData final : public RoutData {};

class RoutGroupData final : public ScriptableEntity {
 public:
  const std::vector<Engine::Settings<RoutData>>& Routs() const { return routs; }

  void Describe(Engine::Fields& field) override;

 private:
  std::vector<Engine::Settings<RoutData>> routs;
};

}  // namespace ToolsCollection::Router
