#include "persistence/debug/DebugModeFeature.h"

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "device/Device.h"
#include "persistence/debug/DebugEntry.h"
#include "persistence/save/SaveFeature.h"
#include "scene/Scenes.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::DebugMode {
namespace {

const FeatureBuilder debugModeBuilder(FeatureDependencyType::DebugMode, [](const GCConfig& config,
                                                                           IAppEvents&) {
  return BuildWhenEnabled<DebugModeFeature, DebugModeFeatureConfig>(config, "debugMode");
});

const DebugEntry deactivate("debug mode off", [] {
  auto& feature = QVGC::Features()->GetFeature<DebugModeFeature>();
  feature.DeactivateDebugMode();
  TellResult(feature.CanOpenDebugScreen() ? "Debug mode is off. This page switches it on again."
                                          : "Debug mode is off, and this page can't be opened any more.");
});

bool IsReleased(const std::string& version) {
  return Engine::ParseInt(version.substr(0, version.find('.'))).value_or(0) >= 1;
}

}  // namespace

DebugModeFeature::DebugModeFeature(const DebugModeFeatureConfig& config)
    : Feature(FeatureDependencyType::DebugMode, "Debug Mode Feature"),
      config(config),
      activationType(config.activationType) {}

Engine::Task<> DebugModeFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  CheckAppVersion();
  if (activationType == DebugModeActivationType::Initial) ActivateDebugMode();
  UpdateDebugConsole();
  co_return;
}

void DebugModeFeature::CheckAppVersion() {
  const bool isReleased = IsReleased(Engine::The<Engine::Device>().App().version);
  if (!config.fallbackToManualAfterRelease || !isReleased) return;
  Logger::Log(LogTag(), "App is released and can't be used with activation type " +
                            Engine::NameOf(activationType) + ", falling back to Manual");
  activationType = DebugModeActivationType::Manual;
}

bool DebugModeFeature::CanOpenDebugScreen() const {
  return state.Enabled || activationType == DebugModeActivationType::OnScreenOpen;
}

void DebugModeFeature::SetModeEnabled(bool enabled) {
  if (state.Enabled == enabled) return;
  state.Enabled = enabled;
  UpdateDebugConsole();
  DebugModeStatusChanged.Raise(enabled);
  const auto* save = QVGC::Features()->FindFeature<Save::SaveFeature>();
  if (save && save->SaveManager()) save->SaveManager()->TryToSave();
}

void DebugModeFeature::SetDebugConsoleEnabled(bool enabled) {
  if (state.DebugConsoleEnabled == enabled) return;
  state.DebugConsoleEnabled = enabled;
  UpdateDebugConsole();
  DebugConsoleEnabledChanged.Raise(enabled);
}

void DebugModeFeature::UpdateDebugConsole() {
  if (!config.enableInGameConsole || !config.inGameConsole) return;
  const bool isWanted = state.Enabled && state.DebugConsoleEnabled;
  if (!isWanted) {
    Engine::Destroy(spawnedConsole);
  } else if (!spawnedConsole) {
    spawnedConsole = config.inGameConsole.Create(Engine::The<Engine::Scenes>().Surviving().Root());
  }
}

// If this run has switched debug mode on, it stays on: the save is older than that.
void DebugModeFeature::PrepareFromSave(const Engine::Json& saveData) {
  const bool wasEnabled = state.Enabled;
  state = {};
  Engine::ReadTolerantly(saveData, state);
  state.Enabled |= wasEnabled;
  UpdateDebugConsole();
}

}  // namespace Quenvale::GameCore::Features::DebugMode
