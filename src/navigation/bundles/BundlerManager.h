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

// How far the fetching at the start is.
struct CachingStatusEventArgs {
  std::int32_t ItemIndex = 0;
  float ItemProgress = 0;
};

// Loads each bundle once, however many use it, and lets it go with the last of them. Fetches the bundles that
// the game needs from its start on. Survives all scenes.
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
  // Drops every version of the bundle from the player's disk.
  void ClearBundleCache(const BundleInfo& info);

  // Counts a user of the bundle and answers when it is loaded: at once, if it is already. Every success is to
  // be given back with UnloadBundle.
  void LoadBundle(BundleInfoRef info, BundleLoadCallback onFinish);
  void UnloadBundle(const BundleProxyRef& bundle);
  // A request that counts nobody, still to be started.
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
