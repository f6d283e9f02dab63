/*
 * Builds, starts and ends the game core, whose state is kept in the single QVGCInstance.
 * InternalInit has to come first, since it creates the features that the getters and Initialize
 * rely on. Initialize then runs a coroutine on the host behaviour that loads the caches, lets the
 * backend renew its files and starts the features. A failure on the way leads to an alert whose
 * button calls Initialize again with the same options and callback.
 */
#include "core/host/QVGC.h"

#include <fmt/format.h>

#include "application/Application.h"
#include "application/Log.h"
#include "core/features/FeatureStorageBuilder.h"
#include "core/host/AlertExtensions.h"
#include "core/host/HostedFeatures.h"
#include "core/host/QVGCInstance.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore {
namespace {

QVGCInstance* FindInstance() {
  auto& instance = Engine::The<QVGCInstance>();
  // Only the pointer counts here, not isDisposed, so after Dispose the old features are still
  // found until the next host replaces them.
  if (instance.features) return &instance;
  Logger::Warning("QVGC", "Add 'GCBehaviour' component to your root Scene.");
  return nullptr;
}

void OnInitializeFailed(const FeaturesInitOptions& initOptions, const Block<>& onInitComplete,
                        std::int64_t code, const std::string& message) {
  Logger::Exception(
      fmt::format("ErrorAlert. QVGC. Error in IntializyAsync. code:{} message:{}", code, message));
  if (auto* alerts = QVGC::Features()->FindFeature<IHostAlerts>()) {
    // Captures copies, since the button may be pressed long after this function has returned.
    const auto tryAgain = [=] { QVGC::Initialize(initOptions, onInitComplete); };
    AlertExtensions::AddInitErrorAlert(*alerts, tryAgain, code);
  }
  // The game hears of each failed attempt, even if there is no feature to show the alert.
  DelegateUtils::SafeInvoke(initOptions.OnError, code, message);
}

// The parameters are taken by value so that they live in the coroutine itself; references could
// dangle after the first co_await.
Engine::Task<> InitializeAsync(FeaturesInitOptions initOptions, Block<> onInitComplete) {
  const auto& instance = Engine::The<QVGCInstance>();
  const auto onFail = [=](std::int64_t code, const std::string& message) {
    OnInitializeFailed(initOptions, onInitComplete, code, message);
  };
  instance.behaviour->LoadCache();
  while (!instance.behaviour->IsCacheReady()) {
    // Waits until no cache is still loading before it gives up, so that the message covers all
    // failures at once. With one failed and one initialising, the loop goes on to the next frame.
    if (instance.behaviour->IsAllCacheProcessed() && instance.behaviour->IsHasErrors()) {
      onFail(kUnknownError, instance.behaviour->TakeErrors());
      co_return;
    }
    co_await Engine::NextFrame();
  }
  // Comes before the features start, so that a new attempt already uses the renewed files.
  if (auto* backend = instance.features->FindFeature<IHostBackend>()) co_await backend->RenewFiles();
  instance.features->Initialize(initOptions, onInitComplete, onFail, *instance.behaviour);
}

// Loads the quit scene first, so that the player doesn't see a frozen game.
Engine::Task<> QuitAsync(std::string stackTrace) {
  if (const QVGCInstance* instance = FindInstance()) {
    // An error while the scene loads is only logged, since the report and the end of the program
    // must still follow.
    try {
      const std::string scene = instance->behaviour->QuitScene();
      if (!scene.empty()) co_await Engine::The<Engine::Scenes>().Load(scene);
    } catch (...) {
      Engine::Log::CaughtError("quit scene");
    }
    if (auto* analytics = instance->features->FindFeature<IHostAnalytics>())
      analytics->ReportQuit(stackTrace);
  }
  // Stands outside the condition, so the program ends even if no core was ever built.
  Engine::The<Engine::FrameLoop>().Quit();
}

}  // namespace

void QVGC::InternalInit(const GCConfig* config, GCBehaviour& behaviour) {
  if (IsInternalInitiated()) return;
  auto& instance = Engine::The<QVGCInstance>();
  // The old features are kept rather than destroyed, and this has to happen before the next
  // assignment, which would delete them.
  if (instance.features) instance.disposedFeatures.push_back(std::move(instance.features));
  instance.isDisposed = false;
  instance.features = FeatureStorageBuilder(config, instance.appEvents).Build();
  instance.behaviour = behaviour;
  const auto* appSettings = config->Find<ApplicationSettings>("applicationSettings");
  if (appSettings) instance.appSettings = *appSettings;
}

bool QVGC::IsInternalInitiated() {
  const auto& instance = Engine::The<QVGCInstance>();
  return instance.features && !instance.isDisposed;
}

IFeatureStorage* QVGC::Features() {
  const QVGCInstance* instance = FindInstance();
  return instance ? instance->features.get() : nullptr;
}

const ApplicationSettings* QVGC::AppSettings() {
  const QVGCInstance* instance = FindInstance();
  return instance ? &instance->appSettings : nullptr;
}

IAppEvents* QVGC::AppEvents() {
  QVGCInstance* instance = FindInstance();
  return instance ? &instance->appEvents : nullptr;
}

void QVGC::Initialize(FeaturesInitOptions initOptions, Block<> onInitComplete) {
  const QVGCInstance* instance = FindInstance();
  if (!instance) return;
  // Failures before the start of the features have to be shown too.
  if (auto* alerts = instance->features->FindFeature<IHostAlerts>()) alerts->SetRoot(initOptions.AlertsRoot);
  // Runs on the host's behaviour, whereas Quit detaches its coroutine, since it has to work
  // without a host too.
  instance->behaviour->Run(InitializeAsync(std::move(initOptions), std::move(onInitComplete)));
}

void QVGC::Quit(std::source_location place) {
  Engine::Detach(
      QuitAsync(fmt::format("{} ({}:{})", place.function_name(), place.file_name(), place.line())));
}

void QVGC::Dispose() {
  Engine::The<QVGCInstance>().isDisposed = true;
}

}  // namespace Quenvale::GameCore
