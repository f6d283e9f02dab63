#pragma once

#include <string>
#include <vector>

#include "core/resources/ResourceUnloadManager.h"
#include "navigation/bundles/IBundleProxy.h"
#include "text/Unicode.h"

namespace Quenvale::Bundler {

// Stands for a bundle whose assets only an editor has. In the running game it is empty.
class EditorBundleProxy final : public IBundleProxy {
 public:
  explicit EditorBundleProxy(const std::string& bundleName) : bundleName(Engine::ToLower(bundleName)) {}

  const std::string& BundleName() const { return bundleName; }

  bool Unloaded() const override { return false; }
  std::vector<std::string> GetAllAssetNames() const override { return {}; }

  BundleAsset LoadAsset(const std::string&, AssetType) override { return {}; }
  BundleRequestProxy LoadAssetAsync(const std::string&, AssetType) override { return {}; }
  std::vector<BundleAsset> LoadAssetsWithSubAssets(const std::string&, AssetType) override { return {}; }
  BundleRequestProxy LoadAssetWithSubAssetsAsync(const std::string&, AssetType) override { return {}; }

  void Unload(bool) override { GameCore::ResourceUnloadManager::RequestUnload(); }

 private:
  std::string bundleName;
};

}  // namespace Quenvale::Bundler
