#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"

namespace Quenvale::GameCore::Features::Vibration {

// Short pulses that the player feels, as long as he allows them. Times are milliseconds.
class VibrationFeature final : public Feature, public ICoreSaveable {
 public:
  VibrationFeature() : Feature(FeatureDependencyType::Vibration, "Vibration Feature") {}

  bool Enable() const { return enable; }
  void SetEnable(bool enabled) { enable = enabled; }

  void MediumVibrate() { Vibrate(30); }
  void HighVibrate() { Vibrate(35); }
  void SimpleVibrate(std::int64_t time) { Vibrate(time); }
  void FewVibrates() { Vibrate({0, 40, 60, 40, 60, 40}, -1); }
  void Vibrate(std::int64_t milliseconds);
  // See Vibration::Vibrate.
  void Vibrate(std::vector<std::int64_t> pattern, int repeat);
  void Cancel();

  std::string SaveKey() const override { return "vbr"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  bool CanVibrate() const;

  bool enable = false;  // until the save or the settings say something
};

struct VibrationFeatureExtensions {
  static VibrationFeature* Vibration(const IFeatureStorage& storage) {
    return storage.FindFeature<VibrationFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Vibration
