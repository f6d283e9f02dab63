#pragma once

#include <string>

#include "core/host/IResourceCache.h"
#include "data/Settings.h"
#include "events/Event.h"
#include "navigation/bundles/BundlerManager.h"
#include "navigation/fitting/scales/BundleStorage.h"
#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Component.h"

namespace Quenvale::Resolutor {

using GameCore::CacheState;

struct ResourceCacheEventArgs {
  CacheState state = CacheState::NotInitiated;
};

// Loads the pictures in the scale that suits the device, before any feature starts. Derived classes decide
// where to keep them. Stays when scenes change.
class ResourceCache : public Engine::Component, public GameCore::IResourceCache {
 public:
  Engine::Event<ResourceCache&, const ResourceCacheEventArgs&> OnCacheStateChanged;

  CacheState State() const override { return internalState; }
  bool Initialized() const { return internalState == CacheState::Initialized; }
  const std::string& ErrorMessage() const override { return errorMessage; }
  // Does nothing if the loading has begun, unless it has failed.
  void Initialize() override;

  const BundleStorage* Storage() const { return storage.Find(); }
  Engine::Ref<Bundler::BundlerManager> Bundler() const { return bundler; }
  Scale GraphicScale() const { return Selector().GraphicScale(); }

  void Describe(Engine::Fields& field) override;

 protected:
  // Throws if no selector is registered yet.
  virtual IScaleSelector& Selector() const = 0;
  void OnCreated() override;
  virtual Engine::Task<> InitializeAsync();
  virtual void OnInitializeFinished() {}
  virtual Engine::Task<> LoadResourcesFromBundle(Bundler::BundleProxyRef bundle) = 0;

  void SetState(CacheState state);
  void SetErrorMessage(std::string message) { errorMessage = std::move(message); }

 private:
  Engine::Task<> TryToInitialize();
  Engine::Task<> LoadBundle(Bundler::BundleInfoRef info);

  Engine::Settings<BundleStorage> storage;
  Engine::OptionalRef<Bundler::BundlerManager> bundler;
  std::string errorMessage;
  CacheState internalState = CacheState::NotInitiated;
};

}  // namespace Quenvale::Resolutor
