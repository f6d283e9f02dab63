#include "persistence/watchdogs/EmulatorFeature.h"

#include "application/Application.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/Logger.h"
#include "persistence/debug/DebugEntry.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/ErrorAlert.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Emulator {
namespace {

const FeatureBuilder emulatorBuilder(FeatureDependencyType::Emulator, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<EmulatorFeature>();
});

const DebugMode::DebugEntry emulatorEntry("emulator", EmulatorFeature::OnEmulatorDetected);

}  // namespace

std::vector<FeatureDependencyType> EmulatorFeature::DependencyMask() const {
  using enum FeatureDependencyType;
  return {Alerts, Analytics, CoreDefaults, Localization};
}

Engine::Task<> EmulatorFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  analytics = featureStorage.FindFeature<IAnalyticsAdapter>();
  featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>().OnGameConnectedToCore.Add(
      *this, [this] { OnGameConnected(); });
  try {
    detectResult = co_await AnswerInTime<EmulatorDetectResult>(*this, [](auto onFinished, const FailBlock&) {
      Engine::The<PhonePlugin>().DetectEmulator(std::move(onFinished));
    });
  } catch (const std::exception& error) {
    Logger::Error(LogTag(), std::string("Nobody knows whether this is an emulator: ") + error.what());
  }
}

void EmulatorFeature::OnGameConnected() {
  if (!analytics || !detectResult || !detectResult->IsDetected) return;
  AnalyticsExtensions::ReportDetectedEmulatorProperties(*analytics, detectResult->DetectedProperties);
}

void AnalyticsExtensions::ReportDetectedEmulatorProperties(IAnalyticsAdapter& analytics,
                                                           const std::vector<std::string>& properties) {
  Engine::Json parameters = Engine::Json::Object();
  for (const std::string& property : properties) parameters.Set(property, true);
  analytics.PostEvent("emulator_detected", parameters);
}

void EmulatorFeature::OnEmulatorDetected() {
  Alerts::RaiseAlert(
      std::make_shared<Alerts::ErrorAlert>("", Localization::TheTexts().Get("EMULATOR"), "", Block<>(), 0));
}

}  // namespace Quenvale::GameCore::Features::Emulator
