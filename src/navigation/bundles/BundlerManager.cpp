#include "navigation/bundles/BundlerManager.h"

#include <algorithm>
#include <cmath>

#include "frame/Wait.h"
#include "navigation/bundles/BundleDownload.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Bundler {
namespace {

const Engine::ComponentType<BundlerManager> bundlerManagerType;

}  // namespace

void BundlerManager::OnCreated() {
  Object().SurviveSceneLoads();
}

void BundlerManager::PrepareCache() {
  if (onCachePreparing || cachePrepared || !configuration) return;
  request = std::make_shared<LoadCacheRequest>(*this, configuration->GenerateBundleInfoToCacheList());
  onCachePreparing = true;
  Run(Prepare());
}

Engine::Task<> BundlerManager::Prepare() {
  cacheItemCount = request->Count();
  CachingStatusEventArgs told{request->Current(), request->CurrentProgress()};
  OnCachingItemStatusChanged.Raise(told);
  OnCachingStateChanged.Raise({true, ""});
  request->Load();
  while (!request->IsFinished()) {
    TellProgress(told);
    co_await Engine::NextFrame();
  }

  cachePrepared = request->IsSuccess();
  onCachePreparing = false;
  CleanCacheObservables();
  // This comes last, since a listener may try again at once after a failure.
  OnCachingStateChanged.Raise({false, cachePrepared ? "" : "Caching failed"});
}

void BundlerManager::TellProgress(CachingStatusEventArgs& told) {
  constexpr float kWorthTelling = 0.001f;
  const bool isSameItem = told.ItemIndex == request->Current();
  if (isSameItem && std::abs(told.ItemProgress - request->CurrentProgress()) <= kWorthTelling) return;
  told = {request->Current(), request->CurrentProgress()};
  OnCachingItemStatusChanged.Raise(told);
}

void BundlerManager::CleanCacheObservables() {
  OnCachingItemStatusChanged.Clear();
  cacheItemCount = 0;
}

void BundlerManager::ClearBundleCache(const BundleInfo& info) {
  BundleDownload::ClearCache(info);
}

std::shared_ptr<LoadBundleRequest> BundlerManager::LoadBundleAsync(BundleInfoRef info) {
  return std::make_shared<LoadBundleRequest>(*this, std::move(info));
}

void BundlerManager::LoadBundle(BundleInfoRef info, BundleLoadCallback onFinish) {
  if (!onFinish) return;
  if (!info) return onFinish({});

  const auto known = std::ranges::find(usingInfos, info, &BundleUsingInfo::bundleInfo);
  if (known == usingInfos.end()) {
    const auto user = std::make_shared<BundleUsingInfo>(BundleUsingInfo{info, nullptr, 1, {onFinish}});
    usingInfos.push_back(user);
    Run(LoadFor(user));
    return;
  }
  const UsingInfo user = *known;
  ++user->counter;
  if (user->Loaded()) return onFinish({user->bundle, info});
  user->requesters.push_back(std::move(onFinish));
}

Engine::Task<> BundlerManager::LoadFor(UsingInfo user) {
  const auto loading = LoadBundleAsync(user->bundleInfo);
  co_await loading->Load();
  user->bundle = loading->ProxyBundle();
  if (!user->Loaded()) std::erase(usingInfos, user);  // first, since a callback may load it again
  user->InvokeAndClean();
}

void BundlerManager::UnloadBundle(const BundleProxyRef& bundle) {
  if (!bundle) return;
  const auto found = std::ranges::find(usingInfos, bundle, &BundleUsingInfo::bundle);
  if (found == usingInfos.end() || --(*found)->counter > 0) return;
  usingInfos.erase(found);
  bundle->Unload(true);
}

}  // namespace Quenvale::Bundler
