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

// Opens and closes the game's screens and panels, which are its routes, and loads its scenes. Where a loading
// screen is named, it covers the game meanwhile, and is gone at the end, however that was.
class IRouterService {
 public:
  using Mode = Engine::Scenes::Mode;

  virtual ~IRouterService() = default;

  virtual Engine::Stream<RoutData>& OnStartLoadRout() = 0;    // as soon as a route begins to open or reappear
  virtual CustomEditor::Models::IObservable& OnGoBack() = 0;  // after each attempt to close something
  // The route that was opened or uncovered last.
  virtual Engine::Property<Engine::Ref<RoutContainer>>& CurrentRout() = 0;
  virtual Engine::ReactiveList<Engine::Ref<RoutContainer>>& CurrentRouts() = 0;  // the visible, topmost first

  // Nothing happens if it is the current route.
  virtual void GoTo(RoutKey routKey, LoadingScreenKey loadingScreenKey = {}, bool isFirstRout = false,
                    std::vector<ArgData> routArgs = {}) = 0;
  // Gives none if there is no such route. The error of a screen that can't be opened is thrown; the game is
  // as before then.
  virtual Engine::Task<Engine::Ref<RoutContainer>> GoToAsync(RoutKey routKey,
                                                             LoadingScreenKey loadingScreenKey = {},
                                                             bool isFirstRout = false,
                                                             std::vector<ArgData> routArgs = {}) = 0;
  // Closes what is on top, whatever that is; screens that mean themselves use Close. Whether something
  // closed: the main route never does.
  virtual bool GoBack() = 0;
  // Closes this route and no other, also below others. Nothing happens if it is not open.
  virtual bool Close(const RoutKey& routKey) = 0;

  // With its start route, or another one. Whether it was loaded now.
  virtual Engine::Task<bool> LoadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                                       Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<bool> LoadScene(SceneKey sceneKey, RoutKey routKey,
                                       LoadingScreenKey loadingScreenKey = {}, Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<> ReloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                                     Mode mode = Mode::Beside) = 0;
  virtual Engine::Task<> UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {}) = 0;

  // Nothing without a key, or while one is up.
  virtual Engine::Task<> ShowLoadingScreen(LoadingScreenKey screenKey) = 0;
  virtual Engine::Task<> HideLoadingScreen() = 0;

  // What a route was opened with; the default if it was opened without. Throws if it is no T.
  template <class T>
  T GetRoutArgData(const RoutArgKey& argKey, T defaultData = {}) const;

  // The back key is up to the screens: these change nothing.
  bool BackPressOn() const { return false; }
  void SetBackPressState(bool) {}

  // Off, no route takes input.
  virtual void SetUserControlState(bool state) = 0;
  // Show or hide the routes that lie openly above the first one that covers all below it.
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
