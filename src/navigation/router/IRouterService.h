#pragma once

#include <any>
#include <stdexcept>
#include <string>
#include <vector>

#include "data/TypeRegister.h"
#include "events/Property.h"
#include "events/ReactiveList.h"
#include "frame/Task.h"
#include "libs/model/Subject.h"
#include "navigation/router/RoutArgsModule.h"
#include "navigation/router/RoutContainer.h"
#include "scene/Scenes.h"

namespace Emberfield::Services::Router {

// Opens and closes the game's screens and panels, which are its routes, and loads its scenes. A loading
// screen whose key is given covers the game until the work is done or has failed.
class IRouterService {
 public:
  using Mode = Engine::Scenes::Mode;

  virtual ~IRouterService() = default;

  virtual Engine::Stream<RoutData>& OnStartLoadRout() = 0;    // as soon as a route begins to open or reappear
  virtual CustomEditor::Models::IObservable& OnGoBack() = 0;  // after an attempt to close a route
  // The route that was opened or uncovered last.
  virtual Engine::Property<Engine::Ref<RoutContainer>>& CurrentRout() = 0;
  virtual Engine::ReactiveList<Engine::Ref<RoutContainer>>& CurrentRouts() = 0;  // the visible, topmost first

  // Opens a route, unless it is the current one.
  virtual void GoTo(RoutKey routKey, LoadingScreenKey loadingScreenKey = {}, bool isFirstRout = false,
                    std::vector<ArgData> routArgs = {}) = 0;
  // Null if there is no such route. With `isFirstRout`, the route replaces the whole stack. If its screen
  // can't be opened, this throws, and the other routes stay open.
  virtual Engine::Task<Engine::Ref<RoutContainer>> GoToAsync(RoutKey routKey,
                                                             LoadingScreenKey loadingScreenKey = {},
                                                             bool isFirstRout = false,
                                                             std::vector<ArgData> routArgs = {}) = 0;
  // Closes the topmost route. False if it stays open. To close itself, a screen calls Close instead.
  virtual bool GoBack() = 0;
  // Closes only this route, even if others lie above it. False if it isn't open, or stays open.
  virtual bool Close(const RoutKey& routKey) = 0;

  // Also opens the scene's start route, or `routKey`. False if the scene doesn't exist, or is loaded already.
  virtual Engine::Task<bool> LoadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                                       Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<bool> LoadScene(SceneKey sceneKey, RoutKey routKey,
                                       LoadingScreenKey loadingScreenKey = {}, Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<> ReloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                                     Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<> UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {}) = 0;

  // Does nothing without a key, or while a loading screen is shown.
  virtual Engine::Task<> ShowLoadingScreen(LoadingScreenKey screenKey) = 0;
  virtual Engine::Task<> HideLoadingScreen() = 0;

  // `defaultData` if there is no such argument. Throws if it isn't a T.
  template <class T>
  T GetRoutArgData(const RoutArgKey& argKey, T defaultData = {}) const;

  // These two do nothing, since each screen handles the back key itself.
  bool BackPressOn() const { return false; }
  void SetBackPressState(bool) {}

  // While the state is false, no route takes input. Opening a route makes it true.
  virtual void SetUserControlState(bool state) = 0;
  // Show or hide the routes above the topmost one with HidePrevRout. Among global routes, the oldest counts
  // as the topmost.
  virtual void SetRoutsViewState(bool state) = 0;
  virtual void SetGlobalRoutsViewState(bool state) = 0;

 protected:
  virtual const std::any* FindRoutArg(const RoutArgKey& argKey) const = 0;
};

template <class T>
T IRouterService::GetRoutArgData(const RoutArgKey& argKey, T defaultData) const {
  const std::any* stored = FindRoutArg(argKey);
  if (!stored) return defaultData;
  if (!stored->has_value()) return {};
  if (const T* data = std::any_cast<T>(stored)) return *data;
  throw std::runtime_error("The route argument " + argKey.ToString() + " is a " +
                           Engine::ReadableName(stored->type()) + ", not a " +
                           Engine::ReadableName(typeid(T)));
}

}  // namespace Emberfield::Services::Router
