#pragma once

#include <memory>
#include <string>
#include <vector>

#include "navigation/bundles/BundleAsset.h"
#include "navigation/bundles/BundleRequestProxy.h"

namespace Quenvale::Bundler {

// A loaded bundle. An asset's `name` is its path in the bundle, or its file name with or without the
// extension; case is ignored. Missing assets, and those of another type, come back empty. An atlas is one
// asset, whose sprites are its sub-assets.
class IBundleProxy {
 public:
  virtual ~IBundleProxy() = default;

  virtual bool Unloaded() const = 0;
  virtual std::vector<std::string> GetAllAssetNames() const = 0;

  virtual BundleAsset LoadAsset(const std::string& name, AssetType type = AssetType::Any) = 0;
  virtual BundleRequestProxy LoadAssetAsync(const std::string& name, AssetType type = AssetType::Any) = 0;
  virtual std::vector<BundleAsset> LoadAssetsWithSubAssets(const std::string& name,
                                                           AssetType type = AssetType::Any) = 0;
  virtual BundleRequestProxy LoadAssetWithSubAssetsAsync(const std::string& name,
                                                         AssetType type = AssetType::Any) = 0;

  // `unloadAllLoadedObjects` also frees the pixels of the bundle's pictures until they are drawn again.
  virtual void Unload(bool unloadAllLoadedObjects) = 0;

  template <class T>
  std::shared_ptr<const T> LoadAsset(const std::string& name) {
    return AssetAs<T>(LoadAsset(name, kAssetTypeOf<T>));
  }
  template <class T>
  BundleRequestProxy LoadAssetAsync(const std::string& name) {
    return LoadAssetAsync(name, kAssetTypeOf<T>);
  }
  template <class T>
  std::vector<BundleAsset> LoadAssetsWithSubAssets(const std::string& name) {
    return LoadAssetsWithSubAssets(name, kAssetTypeOf<T>);
  }
  template <class T>
  BundleRequestProxy LoadAssetWithSubAssetsAsync(const std::string& name) {
    return LoadAssetWithSubAssetsAsync(name, kAssetTypeOf<T>);
  }
};

using BundleProxyRef = std::shared_ptr<IBundleProxy>;

}  // namespace Quenvale::Bundler
