#pragma once

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "data/Names.h"
#include "scene/Template.h"
#include "ui/settings/SettingsDevModeController.h"

namespace Quenvale::GameCore::Features::DebugMode {

enum class DebugModeActivationType : std::int32_t {
  Manual = 0,        // the debug page opens only while debug mode is on already, for example from a save
  Initial = 1,       // on from the start
  OnScreenOpen = 2,  // the debug page opens for everybody, and switches debug mode on
};
ENGINE_NAMES(DebugModeActivationType, Manual, Initial, OnScreenOpen)

struct DebugModeFeatureConfig final : FeatureConfig {
  Engine::Template debugModePanel;  // the game's own part of the debug page, with a DebugModeController
  DebugModeActivationType activationType = DebugModeActivationType::Manual;
  bool fallbackToManualAfterRelease = true;  // from version 1 on
  bool enableInGameConsole = true;
  Engine::Template inGameConsole;  // shown while debug mode is on

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, enabled, debugModePanel, activationType, fallbackToManualAfterRelease,
                  enableInGameConsole, inGameConsole);
  }
};

// What the save remembers.
struct DebugModeState {
  bool Enabled = false;
  bool DebugConsoleEnabled = true;

  void Describe(Engine::Fields& field) {
    field("status", Enabled);
    field("cnsl_enbld", DebugConsoleEnabled);
  }
};

// Decides who can open the debug page, on which the game is tested: developers, but not players.
class DebugModeFeature final : public Feature, public ICoreSaveable, public Settings::IDebugScreenAccess {
 public:
  explicit DebugModeFeature(const DebugModeFeatureConfig& config);

  Engine::Event<bool> DebugModeStatusChanged;
  Engine::Event<bool> DebugConsoleEnabledChanged;

  bool ModeEnabled() const { return state.Enabled; }
  void ActivateDebugMode() { SetModeEnabled(true); }
  void DeactivateDebugMode() { SetModeEnabled(false); }
  bool DebugConsoleEnabled() const { return state.DebugConsoleEnabled; }
  void SetDebugConsoleEnabled(bool enabled);

  bool CanOpenDebugScreen() const override;
  const Engine::Template& DebugModePanel() const { return config.debugModePanel; }

  std::string SaveKey() const override { return "dvm"; }
  Engine::Json GenerateSaveData() override { return Engine::ToJson(state); }
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void CheckAppVersion();
  void SetModeEnabled(bool enabled);
  void UpdateDebugConsole();

  const DebugModeFeatureConfig& config;
  DebugModeActivationType activationType;
  DebugModeState state;
  Engine::Ref<Engine::SceneObject> spawnedConsole;
};

struct DebugModeFeatureExtensions {
  static DebugModeFeature* DebugMode(const IFeatureStorage& storage) {
    return storage.FindFeature<DebugModeFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::DebugMode
