#pragma once

#include <cstddef>
#include <memory>
#include <vector>

#include "events/ReactiveList.h"
#include "events/Subject.h"
#include "frame/Task.h"
#include "navigation/router/LoadedController.h"
#include "tools/router/RouterController.h"
#include "tools/router/ViewModelsModule.h"

namespace ToolsCollection::Router {

// The stack of open routes.
class RouterModule {
 public:
  RouterModule(const RouterConfig& config, ViewModelsModule& viewModelsModule)
      : config(config), viewModelsModule(viewModelsModule) {}

  Engine::Subject<RoutData> OnLoadRout;                           // sent when a route opens or reappears
  Engine::ReactiveList<Engine::Ref<RoutContainer>> CurrentRouts;  // the visible ones, newest first

  Engine::Ref<RoutContainer> CurrentRout() const;  // the top of the stack
  std::size_t RoutsCount() const { return routs.size(); }

  // With `isFirstRout`, the new route replaces all others, but only once it is ready: if it fails, they stay
  // open.
  Engine::Task<Engine::Ref<RoutContainer>> GoToAsync(NewRVM newRVM, bool isFirstRout = false);
  // Closes the top route, unless it refuses or is the last one. Returns the route below, or null if nothing
  // closed.
  Engine::Ref<RoutContainer> TryGoBack();

  void ClearRouts();
  // Destroys all screens. With `disposeController`, the next route loads a new controller.
  Engine::Task<> UnloadRouts(bool disposeController = false);
  void DisposeController() { controller.Dispose(); }

  void SetUserControlState(bool state) { controller.SetUserControlState(state); }
  void SetViewState(bool state);

 private:
  using Rout = Engine::Ref<RoutContainer>;

  Engine::Task<> CheckController();
  Engine::Task<> Prepare(Rout rout, std::shared_ptr<RoutViewModel> rvm);
  void TakeBack(const Rout& rout);
  void UpdateSortOrder(const Rout& rout);
  void Push(const Rout& rout);
  void CloseAllBut(const Rout& rout);
  static void Close(const Rout& rout);

  const RouterConfig& config;
  ViewModelsModule& viewModelsModule;
  std::vector<Rout> routs;  // the first is the top
  Emberfield::Services::Router::LoadedController<RouterController> controller;
};

}  // namespace ToolsCollection::Router
