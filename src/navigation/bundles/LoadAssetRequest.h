#pragma once

#include <memory>
#include <optional>
#include <string>

#include "navigation/bundles/BundleInfo.h"
#include "navigation/bundles/IBundleProxy.h"
#include "scene/Component.h"

namespace Quenvale::Bundler {

// Loads one asset, which stays when its bundle is unloaded again. Made with std::make_shared.
class LoadAssetRequest final : public std::enable_shared_from_this<LoadAssetRequest> {
 public:
  // The loading stops if the object of `behaviour` is deactivated.
  LoadAssetRequest(Engine::Component& behaviour, BundleInfoRef bundleInfo, std::string assetPath,
                   AssetType assetType)
      : behaviour(behaviour),
        bundleInfo(std::move(bundleInfo)),
        assetPath(std::move(assetPath)),
        assetType(assetType) {}

  // Only the first call starts the loading.
  Engine::Routine Load();

  const BundleAsset& Asset() const { return asset; }  // empty if the bundle has no such asset
  bool IsLoaded() const { return isLoaded; }
  bool IsFailed() const { return isFailed; }

 private:
  static Engine::Task<> LoadAsset(std::shared_ptr<LoadAssetRequest> self);

  Engine::Ref<Engine::Component> behaviour;
  BundleInfoRef bundleInfo;
  std::string assetPath;
  AssetType assetType;
  BundleAsset asset;
  std::optional<Engine::Routine> operation;
  bool isLoaded = false;
  bool isFailed = false;
};

}  // namespace Quenvale::Bundler
