#pragma once

#include <cstddef>
#include <vector>

#include "events/ReactiveList.h"
#include "events/Subject.h"
#include "frame/Task.h"
#include "navigation/router/LoadedController.h"
#include "navigation/router/RouterController.h"

namespace Emberfield::Services::Router {

// The stack of open routes. By their settings, some stay on top of whatever opens later, and some stay open
// until the whole stack is cleared. Global routes are beside the stack.
class RouterModule {
 public:
  explicit RouterModule(const RouterConfig& config) : config(config) {}

  Engine::Subject<RoutData> OnStartLoadRout;                      // a route is opening, or visible again
  Engine::ReactiveList<Engine::Ref<RoutContainer>> CurrentRouts;  // the visible ones, topmost first

  Engine::Ref<RoutContainer> CurrentRout() const;  // the top of the stack
  std::size_t RoutsCount() const { return routs.size(); }
  Engine::Ref<RoutContainer> FindOpen(const RoutKey& routKey) const;

  // See IRouterService::GoToAsync.
  Engine::Task<Engine::Ref<RoutContainer>> GoToAsync(RoutKey routKey, bool isFirstRout);
  // Closes a route anywhere on the stack, unless it refuses or StaysOpen. If it was in front, `current`
  // becomes the one below it.
  bool TryClose(Engine::Ref<RoutContainer> rout, Engine::Ref<RoutContainer>& current);

  void ClearRouts();
  // Destroys all screens. With `disposeController`, the next route loads a new controller.
  Engine::Task<> UnloadRouts(bool disposeController = false);
  void DisposeController() { controller.Dispose(); }

  void SetUserControlState(bool state) { controller.SetUserControlState(state); }
  void SetRoutsViewState(bool state);
  void SetGlobalRoutsViewState(bool state);

 private:
  using Routs = std::vector<Engine::Ref<RoutContainer>>;

  Engine::Task<> CheckController();
  Engine::Task<Engine::Ref<RoutContainer>> Open(RoutKey routKey, bool isFirstRout);
  Engine::Task<> Prepare(Engine::Ref<RoutContainer> container, const RoutData& routData);
  void Add(const Engine::Ref<RoutContainer>& container);
  void CloseAllBut(const Engine::Ref<RoutContainer>& container);
  std::ptrdiff_t PlaceFor(const RoutData& routData) const;
  void ForgetRouts();

  const RouterConfig& config;
  Routs routs;  // the first is the top
  Routs globalRouts;
  LoadedController<RouterController> controller;
};

}  // namespace Emberfield::Services::Router
