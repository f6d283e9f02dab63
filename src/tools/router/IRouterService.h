#pragma once

#include <concepts>
#include <utility>

#include "events/Property.h"
#include "events/ReactiveList.h"
#include "frame/Task.h"
#include "scene/Scenes.h"
#include "tools/router/BackPressModule.h"
#include "tools/router/RoutContainer.h"
#include "tools/router/RouterConfig.h"
#include "tools/router/ViewModelsModule.h"

namespace ToolsCollection::Router {

// Opens screens and popups by the types of their view models, goes back, and loads scenes. If a call names a
// loading screen, that is shown until the call has succeeded or failed. The last arguments are passed to the
// view model's Inject:
//
//   router.GoTo<HeroRVM>(false, {}, heroId);
//
// Functions that return a task throw their errors. GoTo logs them.
class IRouterService {
 public:
  using Mode = Engine::Scenes::Mode;
  using Rout = Engine::Ref<RoutContainer>;

  virtual ~IRouterService() = default;

  virtual const RouterConfig& Config() const = 0;
  virtual IBackPressModule& BackPress() = 0;
  virtual IViewModelsModule& ViewModels() = 0;
  virtual ILoadingScreensModule& LoadingScreens() = 0;

  virtual Engine::Stream<RoutData>& OnStartLoadRout() = 0;  // before a route opens or reappears
  virtual Engine::Property<Rout>& CurrentRout() = 0;        // the route that was last opened or returned to
  virtual Engine::ReactiveList<Rout>& CurrentRouts() = 0;   // the visible ones, newest first

  // Shows or hides the popups at the top: all routes above the topmost one with HidePrevRout.
  virtual void SetViewState(bool state) = 0;
  // With false, screens ignore all presses.
  virtual void SetUserControlState(bool state) = 0;

  // With `isFirstRout`, the new route replaces all open ones.
  template <std::derived_from<RoutViewModel> TViewModel, class... TInjectData>
  void GoTo(bool isFirstRout = false, LoadingScreenKey loadingScreenKey = {}, TInjectData... injectData) {
    Engine::Detach(
        ForItself(Open(NewRVM::Of<TViewModel>(std::move(injectData)...), isFirstRout, loadingScreenKey)));
  }
  template <std::derived_from<RoutViewModel> TViewModel, class... TInjectData>
  Engine::Task<Rout> GoToAsync(bool isFirstRout = false, LoadingScreenKey loadingScreenKey = {},
                               TInjectData... injectData) {
    return Open(NewRVM::Of<TViewModel>(std::move(injectData)...), isFirstRout, loadingScreenKey);
  }
  // Closes the top route and returns true, unless the route refuses or is the last one.
  virtual bool GoBack() = 0;

  // Also opens the route of TViewModel. Returns false if the scene is unknown, or loaded already.
  template <std::derived_from<RoutViewModel> TViewModel, class... TInjectData>
  Engine::Task<bool> LoadScene(SceneKey sceneKey, Mode sceneMode = Mode::Alone,
                               LoadingScreenKey loadingScreenKey = {}, TInjectData... injectData) {
    return Enter(sceneKey, sceneMode, loadingScreenKey, NewRVM::Of<TViewModel>(std::move(injectData)...));
  }
  // Also unloads all screens of the router.
  virtual Engine::Task<> UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {}) = 0;

 protected:
  virtual Engine::Task<Rout> Open(NewRVM newRVM, bool isFirstRout, LoadingScreenKey loadingScreenKey) = 0;
  virtual Engine::Task<bool> Enter(SceneKey sceneKey, Mode sceneMode, LoadingScreenKey loadingScreenKey,
                                   NewRVM newRVM) = 0;

 private:
  static Engine::Task<> ForItself(Engine::Task<Rout> opening) { co_await opening; }
};

}  // namespace ToolsCollection::Router
