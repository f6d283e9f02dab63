/*
 * Keeps the three switches in `state`, passes changes on and writes them to the save. The Set
 * functions store a value and then raise its event; loading uses the same Store functions but
 * raises nothing. Sound effects and vibration are also applied at once, while music is left to the
 * listeners of its event.
 */
#include "ui/settings/SettingsFeature.h"

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "sound/Sound.h"
#include "ui/vibration/VibrationFeature.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const FeatureBuilder settingsBuilder(FeatureDependencyType::Settings, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<SettingsFeature>();
});

Vibration::VibrationFeature* FindVibration() {
  // The features may not exist yet, so callers have to expect null.
  return QVGC::Features() ? QVGC::Features()->FindFeature<Vibration::VibrationFeature>() : nullptr;
}

}  // namespace

SettingsFeature::SettingsFeature() : Feature(FeatureDependencyType::Settings, "Settings Feature") {}

Engine::Task<> SettingsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  co_return;
}

void SettingsFeature::SetSfxEnabled(bool enabled) {
  // Stored before the event, so listeners that ask SfxEnabled() get the new value.
  StoreSfx(enabled);
  OnSfxChanged.Raise(enabled);
}

void SettingsFeature::SetMusicEnabled(bool enabled) {
  state.MusicEnabled = enabled;
  OnMusicChanged.Raise(enabled);
}

void SettingsFeature::SetVibrationEnabled(bool enabled) {
  StoreVibration(enabled);
  OnVibrationChanged.Raise(enabled);
}

// Mutes the sounds here, since buttons can already click before the game's scene is loaded.
void SettingsFeature::StoreSfx(bool enabled) {
  state.SfxEnabled = enabled;
  Engine::The<Engine::Sound>().SetEffectsMuted(!enabled);
}

void SettingsFeature::StoreVibration(bool enabled) {
  state.VibrationEnabled = enabled;
  // The choice stays in `state` even if there is no vibration feature to apply it to.
  if (auto* vibration = FindVibration()) vibration->SetEnable(enabled);
}

Engine::Json SettingsFeature::GenerateSaveData() {
  Engine::Json saveData = Engine::Json::Object();
  saveData.Set("ssfx", state.SfxEnabled);
  // These keys have to match those in PrepareFromSave, or a stored switch is lost on loading.
  saveData.Set("smsc", state.MusicEnabled);
  saveData.Set("svibr", state.VibrationEnabled);
  return saveData;
}

void SettingsFeature::PrepareFromSave(const Engine::Json& saveData) {
  StoreSfx(saveData["ssfx"].ToBool());
  state.MusicEnabled = saveData["smsc"].ToBool();
  StoreVibration(saveData["svibr"].ToBool());
}

// VibrationFeature has its own record in the save, which may exist even without this one.
void SettingsFeature::SaveableSaveNotFound() {
  // Only copies the value, as the vibration feature already has it. Without that feature the state
  // stays as it was.
  if (const auto* vibration = FindVibration()) state.VibrationEnabled = vibration->Enable();
}

}  // namespace Quenvale::GameCore::Features::Settings
