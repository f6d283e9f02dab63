/*
 * Drives the loading of one picture bundle through its states. Initialize starts a task that
 * detects the scale, picks the bundle for it, loads it, lets the derived class take what it needs
 * and then unloads it. Every change of state goes through SetState, which tells the listeners.
 */
#include "navigation/fitting/scales/ResourceCache.h"

#include "scene/SceneObject.h"

namespace Quenvale::Resolutor {

void ResourceCache::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, storage, bundler);
}

void ResourceCache::OnCreated() {
  Object().SurviveSceneLoads();
}

void ResourceCache::Initialize() {
  // Relies on the order of CacheState: only states before Initialising may start a load.
  if (internalState < CacheState::Initialising) Run(TryToInitialize());
}

// The game's start waits for this, so it has to end whatever happens.
Engine::Task<> ResourceCache::TryToInitialize() {
  SetState(CacheState::Initialising);
  try {
    co_await InitializeAsync();
  } catch (const std::exception& error) {
    // Set before the state, so that listeners told of the failure can already read it.
    errorMessage = error.what();
    SetState(CacheState::InitializeFailed);
  }
}

Engine::Task<> ResourceCache::InitializeAsync() {
  Selector().DetectScale(false);
  const auto info = storage->GetBundleInfoForScale(GraphicScale());
  if (!info) {
    SetState(CacheState::InitializeFailed);
    co_return;
  }
  co_await LoadBundle(info);
}

Engine::Task<> ResourceCache::LoadBundle(Bundler::BundleInfoRef info) {
  const auto request = bundler->LoadBundleAsync(info);
  co_await request->Load();
  if (!request->IsSuccess()) {
    errorMessage = "Request for bundleInfo " + info->Name() + " is Failed";
    SetState(CacheState::InitializeFailed);
    co_return;
  }
  const Bundler::BundleProxyRef bundle = request->ProxyBundle();
  co_await LoadResourcesFromBundle(bundle);
  bundle->Unload(false);
  SetState(CacheState::Initialized);
}

void ResourceCache::SetState(CacheState state) {
  if (internalState == state) return;
  internalState = state;
  // The hook runs before the listeners are told, so they find its work done.
  if (state == CacheState::Initialized) OnInitializeFinished();
  OnCacheStateChanged.Raise(*this, {internalState});
}

}  // namespace Quenvale::Resolutor
