#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "navigation/fitting/atlases/CatalogAtlas.h"
#include "navigation/fitting/scales/ResourceCache.h"

namespace Quenvale::GameCore::Scaling {

// Gives out pictures of the game's own assets, each loaded when it is needed. There is no bundle to wait for.
class CatalogAtlasCache : public Resolutor::ResourceCache {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  virtual std::string Key() const = 0;

  Resolutor::IScaleSelector& Selector() const override;
  void OnCreated() override;
  Engine::Task<> InitializeAsync() override;
  Engine::Task<> LoadResourcesFromBundle(Bundler::BundleProxyRef bundle) override;
  void OnDestroyed() override;

 private:
  std::string pathTemplate = "QV.GameCore/AtlasSprites/{0}";
  std::shared_ptr<Resolutor::CatalogAtlas> atlas;
};

class CoreCache final : public CatalogAtlasCache {
 public:
  static constexpr std::string_view CacheKey = "core";

 protected:
  std::string Key() const override { return std::string(CacheKey); }
};

}  // namespace Quenvale::GameCore::Scaling
