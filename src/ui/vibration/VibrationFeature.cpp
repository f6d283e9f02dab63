#include "ui/vibration/VibrationFeature.h"

#include "core/features/FeatureBuilder.h"
#include "ui/vibration/Vibration.h"

namespace Quenvale::GameCore::Features::Vibration {
namespace {

const FeatureBuilder vibrationBuilder(FeatureDependencyType::Vibration, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<VibrationFeature>();
});

}  // namespace

Engine::Task<> VibrationFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  co_return;
}

bool VibrationFeature::CanVibrate() const {
  return enable && Vibration::HasVibrator();
}

void VibrationFeature::Vibrate(std::int64_t milliseconds) {
  if (CanVibrate()) Vibration::Vibrate(milliseconds);
}

void VibrationFeature::Vibrate(std::vector<std::int64_t> pattern, int repeat) {
  if (CanVibrate()) Vibration::Vibrate(std::move(pattern), repeat);
}

void VibrationFeature::Cancel() {
  if (CanVibrate()) Vibration::Cancel();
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
