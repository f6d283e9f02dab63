#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "navigation/bundles/IBundleProxy.h"
#include "pictures/Texture.h"

namespace Quenvale::Bundler {

// An unpacked bundle. PNG files are sprites, other files are texts. An atlas such as "icons@x3.json" is one
// asset together with its pictures.
class BundleFileProxy final : public IBundleProxy {
 public:
  explicit BundleFileProxy(const std::filesystem::path& folder);

  bool Unloaded() const override { return unloaded; }
  // Paths in small letters.
  std::vector<std::string> GetAllAssetNames() const override;

  using IBundleProxy::LoadAsset;
  using IBundleProxy::LoadAssetAsync;
  using IBundleProxy::LoadAssetWithSubAssetsAsync;
  BundleAsset LoadAsset(const std::string& name, AssetType type) override;
  BundleRequestProxy LoadAssetAsync(const std::string& name, AssetType type) override;
  std::vector<BundleAsset> LoadAssetsWithSubAssets(const std::string& name, AssetType type) override;
  BundleRequestProxy LoadAssetWithSubAssetsAsync(const std::string& name, AssetType type) override;

  void Unload(bool unloadAllLoadedObjects) override;

 private:
  std::filesystem::path FindFile(const std::string& name, AssetType type) const;  // empty if not found

  std::map<std::string, std::filesystem::path> files;  // by the asset's name
  std::vector<std::weak_ptr<const Engine::Texture>> loadedPictures;
  bool unloaded = false;
};

}  // namespace Quenvale::Bundler
