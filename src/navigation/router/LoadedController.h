/*
 * Owns a controller together with the asset it came from. Load must finish before `->` is used;
 * the other methods can be called without a controller and then do nothing.
 */
#pragma once

#include "frame/Task.h"
#include "libs/catalog/LoadedComponent.h"

namespace Emberfield::Services::Router {

// The controller of a router's screens, made from its template. A change of scenes can destroy it.
template <class Controller>
class LoadedController {
 public:
  explicit operator bool() const { return bool(controller); }
  Controller* operator->() const { return &*controller; }

  Engine::Task<> Load(Quenvale::GameCore::CatalogObjectAsset newAsset) {
    asset = newAsset;
    co_await asset.LoadAsync();
    // Throws if the template lacks the component; `controller` is then not assigned.
    controller = Quenvale::GameCore::LoadedComponent<Controller>(asset);
    controller->Object().SetName("--- Router Controller ---");
  }
  Engine::Task<> UnloadRouts(bool disposeController) {
    if (disposeController) {
      Dispose();
    } else if (controller) {
      co_await controller->UnloadRouts();
    }
  }
  void Dispose() {
    if (!controller) return;
    // The controller cleans up while its object still exists, so Release comes after.
    controller->Dispose();
    asset.Release();
    controller = {};
  }
  void SetUserControlState(bool state) {
    if (controller) controller->SetUserControlState(state);
  }

 private:
  Engine::Ref<Controller> controller;
  Quenvale::GameCore::CatalogObjectAsset asset;
};

}  // namespace Emberfield::Services::Router
