#include "ui/settings/SettingsFeature.h"

#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const FeatureBuilder builder(FeatureDependencyType::Settings, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<SettingsFeature>();
});

}  // namespace

SettingsFeature::SettingsFeature() : Feature(FeatureDependencyType::Settings, "Settings Feature") {}

void SettingsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&, Block<> onSuccess,
                                  FailBlock) {
  Initialized();
  DelegateUtils::SafeInvoke(onSuccess);
}

void SettingsFeature::SetSfxEnabled(bool enabled) {
  state.SfxEnabled = enabled;
  OnSfxChanged.Raise(enabled);
}

void SettingsFeature::SetMusicEnabled(bool enabled) {
  state.MusicEnabled = enabled;
  OnMusicChanged.Raise(enabled);
}

void SettingsFeature::SetVibrationEnabled(bool enabled) {
  state.VibrationEnabled = enabled;
  OnVibrationChanged.Raise(enabled);
}

Engine::Json SettingsFeature::GenerateSaveData() {
  Engine::Json saveData = Engine::Json::Object();
  saveData.Set("ssfx", state.SfxEnabled);
  saveData.Set("smsc", state.MusicEnabled);
  saveData.Set("svibr", state.VibrationEnabled);
  return saveData;
}

void SettingsFeature::PrepareFromSave(const Engine::Json& saveData) {
  state = {.SfxEnabled = saveData["ssfx"].ToBool(),
           .MusicEnabled = saveData["smsc"].ToBool(),
           .VibrationEnabled = saveData["svibr"].ToBool()};
}

}  // namespace Quenvale::GameCore::Features::Settings
