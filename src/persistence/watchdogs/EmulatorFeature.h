#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/features/Feature.h"
#include "persistence/plugin/PhonePlugin.h"

namespace Quenvale::GameCore::Features::Emulator {

// Asks at the start whether the phone is only an emulator, and tells the analytics. Nothing else comes of it.
class EmulatorFeature final : public Feature {
 public:
  EmulatorFeature() : Feature(FeatureDependencyType::Emulator, "Emulator Feature") {}

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Shows an alert that can't be closed, for a game that must not be played on emulators.
  static void OnEmulatorDetected();

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void OnGameConnected();

  IAnalyticsAdapter* analytics = nullptr;
  std::optional<EmulatorDetectResult> detectResult;  // empty without an answer
};

struct AnalyticsExtensions {
  static void ReportDetectedEmulatorProperties(IAnalyticsAdapter& analytics,
                                               const std::vector<std::string>& properties);
};

}  // namespace Quenvale::GameCore::Features::Emulator
