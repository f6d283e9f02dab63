#include "ui/vibration/VibrationFeature.h"

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "device/Device.h"

namespace Quenvale::GameCore::Features::Vibration {
namespace {

const FeatureBuilder builder(FeatureDependencyType::Vibration, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<VibrationFeature>();
});

}  // namespace

void VibrationFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&, Block<> onSuccess,
                                   FailBlock) {
  Initialized();
  DelegateUtils::SafeInvoke(onSuccess);
}

void VibrationFeature::Vibrate(std::vector<std::int64_t> pattern, int repeat) {
  if (enable) Engine::The<Engine::Device>().Vibrate(std::move(pattern), repeat);
}

void VibrationFeature::Cancel() {
  if (enable) Engine::The<Engine::Device>().CancelVibration();
}

Engine::Json VibrationFeature::GenerateSaveData() {
  Engine::Json saveData = Engine::Json::Object();
  saveData.Set("enbl", enable);
  return saveData;
}

void VibrationFeature::PrepareFromSave(const Engine::Json& saveData) {
  if (saveData.IsObject() && saveData.Count() > 0) enable = saveData["enbl"].ToBool();
}

}  // namespace Quenvale::GameCore::Features::Vibration
