#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "navigation/fitting/atlases/EditableAtlas.h"
#include "navigation/fitting/scales/ResourceCache.h"

namespace Quenvale::GameCore::Scaling {

// Loads all pictures for the device's scale from a bundle into an atlas.
class BaseAtlasCache : public Resolutor::ResourceCache {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  virtual std::string Key() const = 0;
  virtual bool IsAtlasAsset(const std::string& assetName) const;

  Resolutor::IScaleSelector& Selector() const override;
  void OnCreated() override;
  Engine::Task<> LoadResourcesFromBundle(Bundler::BundleProxyRef bundle) override;
  void OnDestroyed() override;

 private:
  std::string atlasPathTemplate = "Assets/Atlases/{0}";  // {0} is the scale, such as "x3"
  std::string atlasPath;
  std::shared_ptr<Resolutor::EditableAtlas> atlas;
};

class GameCache final : public BaseAtlasCache {
 public:
  static constexpr std::string_view CacheKey = "game";

 protected:
  std::string Key() const override { return std::string(CacheKey); }
};

}  // namespace Quenvale::GameCore::Scaling
