#pragma once

#include <string>

#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"

namespace Quenvale::GameCore::Features::Settings {

struct SettingsState {
  bool SfxEnabled = true;
  bool MusicEnabled = true;
  bool VibrationEnabled = false;
};

// The player's switches for sound effects, music and vibration.
class SettingsFeature final : public Feature, public ICoreSaveable {
 public:
  SettingsFeature();

  // Raised by the Set functions below, even if nothing changes.
  Engine::Event<bool> OnSfxChanged;
  Engine::Event<bool> OnMusicChanged;
  Engine::Event<bool> OnVibrationChanged;

  bool SfxEnabled() const { return state.SfxEnabled; }
  void SetSfxEnabled(bool enabled);
  bool MusicEnabled() const { return state.MusicEnabled; }
  void SetMusicEnabled(bool enabled);
  bool VibrationEnabled() const { return state.VibrationEnabled; }
  void SetVibrationEnabled(bool enabled);

  std::string SaveKey() const override { return "snd"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;
  void SaveNotFound() override { StoreVibration(true); }
  void SaveableSaveNotFound() override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void StoreSfx(bool enabled);        // also mutes or unmutes the sounds
  void StoreVibration(bool enabled);  // also switches the vibration on or off

  SettingsState state;
};

struct SettingsFeatureExtensions {
  static SettingsFeature* Settings(const IFeatureStorage& storage) {
    return storage.FindFeature<SettingsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Settings
