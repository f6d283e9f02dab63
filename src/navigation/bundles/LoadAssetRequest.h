#pragma once

#include <memory>
#include <optional>
#include <string>

#include "navigation/bundles/BundleInfo.h"
#include "navigation/bundles/IBundleProxy.h"
#include "scene/Component.h"

namespace Quenvale::Bundler {

// Loads a bundle for the sake of one asset, which stays when the bundle goes. Made with std::make_shared.
class LoadAssetRequest final : public std::enable_shared_from_this<LoadAssetRequest> {
 public:
  // The work is a routine of the behaviour.
  LoadAssetRequest(Engine::Component& behaviour, BundleInfoRef bundleInfo, std::string assetPath,
                   AssetType assetType)
      : behaviour(behaviour),
        bundleInfo(std::move(bundleInfo)),
        assetPath(std::move(assetPath)),
        assetType(assetType) {}

  // Starts at the first call. Tasks await what it gives.
  Engine::Routine Load();

  const BundleAsset& Asset() const { return asset; }  // nothing if the bundle has none of that name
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
