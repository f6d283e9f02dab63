#pragma once

#include <string>
#include <vector>

#include "core/features/FeaturesInitOptions.h"
#include "core/host/AppEvents.h"
#include "core/host/AppInitializationOptions.h"
#include "core/host/CoreCanvasController.h"
#include "core/host/HostedFeatures.h"
#include "core/host/IBundlerManager.h"
#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Runs all steps from the first frame to the running game, and saves whenever the player leaves. If a
// necessary step fails, an alert lets the player try again. The game's own subclass creates and launches the
// game.
class AppController : public Engine::Component,
                      public IAppRestartController,
                      public IAppPauseListener,
                      public IAppResumeListener {
 public:
  Engine::Event<> OnInitializeComplete;
  bool IsInitialized() const { return isInitialized; }
  IBundlerManager* Bundler() const { return bundler.Find(); }
  bool CloudServicesInitialized() const { return cloudServicesInitialized; }
  bool CloudServicesInitializeError() const { return cloudServicesInitializeError; }

  // Only the first call counts.
  void StartInitialize(AppInitializationOptions options = {});

  void TryToRestartGame() override;
  void Quit();

  // For buttons of the scenes.
  void OpenClans();
  void ShowClans();
  void HideClans();

  void ShowErrorAlert(Block<> callback);

  std::int32_t Priority() const override { return AppEventPriority::Game; }
  void OnAppPaused() override;
  void OnAppResumed() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;
  void OnFrame() override;
  void OnQuit() override;
  void OnDestroyed() override;

  // Creates the game, and then calls one of the callbacks.
  virtual void InitGame(Block<IGameAdapter*> onSuccess, FailBlock onFail) = 0;
  // The last step of the start.
  virtual void LaunchGame() = 0;

  virtual void OnErrorInitializeCore(std::int64_t code, const std::string& message) {}
  virtual void PrepareToRestartGame(Block<> onSuccess, FailBlock onFail);
  virtual void AppPaused() {}
  virtual void AppResumed() {}

 private:
  Engine::Task<> StartUp(AppInitializationOptions options);
  Engine::Task<> CheckCloudServices();
  Engine::Task<> StartCore(AppInitializationOptions options);
  Engine::Task<> PrepareBundles();
  Engine::Task<bool> TryToPrepareBundles();
  Engine::Task<> CreateGame();
  Engine::Task<bool> TryToCreateGame();
  Engine::Task<> OfferLanguages();
  Engine::Task<> AskForConsent();
  Engine::Task<> CheckOfflineTime();
  Engine::Task<> AskForTracking();
  Engine::Task<> PreloadRewardedAds();
  Engine::Task<> ErrorAlertAccepted();
  void PreLaunchGame();
  void SubscribeToAppEvents();
  void ReportStartAnalytics();

  std::string PlayerId() const;  // empty until the game server has given one
  void ReportFirstTouch();
  void SaveOnExit();

  int frameRate = 60;
  bool useRefreshRateAsTargetFrameRate = false;
  std::vector<Engine::Ref<Engine::SceneObject>> dontDestroyOnLoadList;
  bool initOnStart = true;
  Engine::OptionalRef<IBundlerManager> bundler;
  Engine::Ref<CoreCanvasController> coreCanvas;

  bool isStartInitialized = false;
  bool isInitialized = false;
  bool cloudServicesInitialized = false;
  bool cloudServicesInitializeError = false;
  IHostSave* saveFeature = nullptr;  // null until the core has started
  IHostAnalytics* analytics = nullptr;
  IGameAdapter* gameAdapter = nullptr;
};

}  // namespace Quenvale::GameCore
