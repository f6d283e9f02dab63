#pragma once

#include <any>
#include <utility>
#include <vector>

#include "frame/TaskSource.h"
#include "navigation/router/IRouterService.h"
#include "navigation/router/LoadingScreensModule.h"
#include "navigation/router/RouterModule.h"
#include "navigation/router/ScenesModule.h"
#include "ui/backpress/IBackPressListener.h"

namespace Emberfield::Services::Router {

class RouterService final : public IRouterService,
                            public Quenvale::GameCore::Features::BackPress::IBackPressListener {
 public:
  // Disables the back key until the host launches the game.
  explicit RouterService(const RouterConfig& config);
  // Shows the loading screen of the game's start. Loading the first scene hides it again.
  Engine::Task<> Init();
  void Dispose();

  Engine::Stream<RoutData>& OnStartLoadRout() override { return routerModule.OnStartLoadRout; }
  CustomEditor::Models::IObservable& OnGoBack() override { return onGoBack; }
  Engine::Property<Engine::Ref<RoutContainer>>& CurrentRout() override { return currentRout; }
  RoutKey CurrentKey() const { return currentRout.Value() ? currentRout.Value()->Key() : RoutKey(); }
  Engine::ReactiveList<Engine::Ref<RoutContainer>>& CurrentRouts() override {
    return routerModule.CurrentRouts;
  }

  void GoTo(RoutKey routKey, LoadingScreenKey loadingScreenKey = {}, bool isFirstRout = false,
            std::vector<ArgData> routArgs = {}) override;
  Engine::Task<Engine::Ref<RoutContainer>> GoToAsync(RoutKey routKey, LoadingScreenKey loadingScreenKey = {},
                                                     bool isFirstRout = false,
                                                     std::vector<ArgData> routArgs = {}) override;
  bool GoBack() override { return CloseRout(routerModule.CurrentRout()); }
  bool Close(const RoutKey& routKey) override;
  // The game doesn't register this listener: its screens handle the back key themselves.
  bool OnBackPress() override;

  Engine::Task<bool> LoadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                               Mode mode = Mode::Beside) override;
  Engine::Task<bool> LoadScene(SceneKey sceneKey, RoutKey routKey, LoadingScreenKey loadingScreenKey = {},
                               Mode mode = Mode::Beside) override;
  Engine::Task<> ReloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {},
                             Mode mode = Mode::Beside) override;
  Engine::Task<> UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey = {}) override;

  Engine::Task<> ShowLoadingScreen(LoadingScreenKey screenKey) override {
    return loadingScreensModule.Show(std::move(screenKey));
  }
  Engine::Task<> HideLoadingScreen() override { return loadingScreensModule.Hide(); }

  void SetUserControlState(bool state) override { routerModule.SetUserControlState(state); }
  void SetRoutsViewState(bool state) override { routerModule.SetRoutsViewState(state); }
  void SetGlobalRoutsViewState(bool state) override { routerModule.SetGlobalRoutsViewState(state); }

 protected:
  const std::any* FindRoutArg(const RoutArgKey& argKey) const override { return routArgsModule.Find(argKey); }

 private:
  Engine::Task<Engine::Ref<RoutContainer>> Open(RoutKey routKey, bool isFirstRout,
                                                std::vector<ArgData> routArgs);
  Engine::Task<bool> Enter(SceneKey sceneKey, RoutKey routKey, Mode mode);
  Engine::Task<Engine::Done> Reload(SceneKey sceneKey, Mode mode);
  Engine::Task<Engine::Done> Leave(SceneKey sceneKey);
  bool CloseRout(const Engine::Ref<RoutContainer>& rout);

  const RouterConfig& config;
  ScenesModule scenesModule;
  RouterModule routerModule;
  RoutArgsModule routArgsModule;
  LoadingScreensModule loadingScreensModule;
  Engine::Property<Engine::Ref<RoutContainer>> currentRout;
  CustomEditor::Models::Subject onGoBack;
};

}  // namespace Emberfield::Services::Router
