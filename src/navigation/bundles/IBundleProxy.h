#pragma once

#include <memory>
#include <string>
#include <vector>

#include "navigation/bundles/BundleAsset.h"
#include "navigation/bundles/BundleRequestProxy.h"

namespace Quenvale::Bundler {

// A loaded bundle. Assets are asked for by their path in it or by their file's name, with or without its
// ending and in whatever case; what is not there, or of another type, is none. An atlas is one asset, whose
// sprites are its sub-assets.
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

  // With the flag, also frees the pictures that came out of it, whoever holds them.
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
