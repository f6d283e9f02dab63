#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/host/IBundlerManager.h"
#include "data/Settings.h"
#include "events/Event.h"
#include "navigation/bundles/BundleLoadInfo.h"
#include "navigation/bundles/BundleMetaConfiguration.h"
#include "navigation/bundles/BundleUsingInfo.h"
#include "navigation/bundles/LoadBundleRequest.h"
#include "navigation/bundles/LoadCacheRequest.h"
#include "scene/Component.h"

namespace Quenvale::Bundler {

using GameCore::BundlerEventArgs;

// The progress of PrepareCache.
struct CachingStatusEventArgs {
  std::int32_t ItemIndex = 0;
  float ItemProgress = 0;
};

// Loads each bundle once for all its users, and unloads it when the last one has given it back. Also fetches
// the bundles that the game needs from its start on. Stays when scenes change.
class BundlerManager final : public Engine::Component, public GameCore::IBundlerManager {
 public:
  Engine::Event<const CachingStatusEventArgs&> OnCachingItemStatusChanged;

  bool ConfigurationExists() const override { return static_cast<bool>(configuration); }
  void ApplyPatch(const Engine::Json& node) { configuration->ApplyPatch(node); }

  // Once it has succeeded, further calls do nothing.
  void PrepareCache() override;
  bool OnCachePreparing() const { return onCachePreparing; }
  bool CachePrepared() const { return cachePrepared; }
  std::int32_t CacheItemCount() const { return cacheItemCount; }
  void CleanCacheObservables();
  // Deletes all cached versions of the bundle, even one in use.
  void ClearBundleCache(const BundleInfo& info);

  // Calls `onFinish` when the bundle is loaded or has failed; at once if it is loaded already. After each
  // success, the caller has to call UnloadBundle.
  void LoadBundle(BundleInfoRef info, BundleLoadCallback onFinish);
  void UnloadBundle(const BundleProxyRef& bundle);
  // The caller has to start this request, which doesn't count as a user of the bundle.
  std::shared_ptr<LoadBundleRequest> LoadBundleAsync(BundleInfoRef info);

  template <class T>
  void LoadAsset(BundleProxyRef bundle, std::string assetName,
                 std::function<void(const AssetLoadInfo<T>&)> onFinish) {
    Run(LoadAssetFrom<T>(std::move(bundle), std::move(assetName), std::move(onFinish)));
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configuration); }

 protected:
  void OnCreated() override;

 private:
  using UsingInfo = std::shared_ptr<BundleUsingInfo>;

  Engine::Task<> Prepare();
  void TellProgress(CachingStatusEventArgs& told);
  Engine::Task<> LoadFor(UsingInfo user);

  template <class T>
  Engine::Task<> LoadAssetFrom(BundleProxyRef bundle, std::string assetName,
                               std::function<void(const AssetLoadInfo<T>&)> onFinish) {
    BundleRequestProxy loading;
    if (bundle && !bundle->Unloaded()) loading = bundle->LoadAssetAsync<T>(assetName);
    co_await loading;
    if (onFinish) onFinish({AssetAs<T>(loading.Asset()), bundle});
  }

  Engine::Settings<BundleMetaConfiguration> configuration;
  std::shared_ptr<LoadCacheRequest> request;  // the running or the last one
  std::vector<UsingInfo> usingInfos;          // of all bundles that are loaded or on their way
  bool onCachePreparing = false;
  bool cachePrepared = false;
  std::int32_t cacheItemCount = 0;
};

}  // namespace Quenvale::Bundler
