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

// Opens screens and popups by the types of their view models, goes back, and loads scenes. Where a loading
// screen is named, it covers the program meanwhile, and is gone at the end, however that was. The last
// arguments are what the view model's Inject is given.
//
//   router.GoTo<HeroRVM>(false, {}, heroId);
//
// Errors are thrown; of what nobody waits for, they are logged.
class IRouterService {
 public:
  using Mode = Engine::Scenes::Mode;
  using Rout = Engine::Ref<RoutContainer>;

  virtual ~IRouterService() = default;

  virtual const RouterConfig& Config() const = 0;
  virtual IBackPressModule& BackPress() = 0;
  virtual IViewModelsModule& ViewModels() = 0;
  virtual ILoadingScreensModule& LoadingScreens() = 0;

  virtual Engine::Stream<RoutData>& OnStartLoadRout() = 0;  // as soon as a route begins to open or reappear
  virtual Engine::Property<Rout>& CurrentRout() = 0;        // the one that was opened or returned to last
  virtual Engine::ReactiveList<Rout>& CurrentRouts() = 0;   // the visible ones, newest first

  // Shows or hides the routes that lie openly above the first one that covers all below it.
  virtual void SetViewState(bool state) = 0;
  // Off, no screen takes a press.
  virtual void SetUserControlState(bool state) = 0;

  // The first route takes the place of all others.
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
  // Whether the top route has closed: it may refuse, and the last one never does.
  virtual bool GoBack() = 0;

  // With its first route. Whether it was loaded now: not if it is unknown, or there already.
  template <std::derived_from<RoutViewModel> TViewModel, class... TInjectData>
  Engine::Task<bool> LoadScene(SceneKey sceneKey, Mode sceneMode = Mode::Alone,
                               LoadingScreenKey loadingScreenKey = {}, TInjectData... injectData) {
    return Enter(sceneKey, sceneMode, loadingScreenKey, NewRVM::Of<TViewModel>(std::move(injectData)...));
  }
  // And all screens with it.
  virtual Engine::Task<> UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {}) = 0;

 protected:
  virtual Engine::Task<Rout> Open(NewRVM newRVM, bool isFirstRout, LoadingScreenKey loadingScreenKey) = 0;
  virtual Engine::Task<bool> Enter(SceneKey sceneKey, Mode sceneMode, LoadingScreenKey loadingScreenKey,
                                   NewRVM newRVM) = 0;

 private:
  static Engine::Task<> ForItself(Engine::Task<Rout> opening) { co_await opening; }
};

}  // namespace ToolsCollection::Router
