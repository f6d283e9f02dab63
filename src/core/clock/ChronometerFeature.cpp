#include "core/clock/ChronometerFeature.h"

#include <utility>

#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const FeatureBuilder builder(FeatureDependencyType::Chronometer, [](const GCConfig& config,
                                                                    IAppEvents& events) {
  return BuildWhenEnabled<ChronometerFeature, ChronometerFeatureConfig>(config, "chronometer", events);
});

}  // namespace

void ChronometerFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, timeModuleParams);
}

ChronometerFeature::ChronometerFeature(const ChronometerFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::Chronometer, "Chronometer Feature"),
      config(config),
      appEvents(appEvents) {}

ChronometerFeature::~ChronometerFeature() {
  appEvents.RemoveAppPauseListener(*this);
  appEvents.RemoveAppResumeListener(*this);
}

void ChronometerFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&, Block<> onSuccess,
                                     FailBlock onFail) {
  initBlock = std::move(onSuccess);
  initFailBlock = std::move(onFail);
  if (!TimeModule::IsInitiated()) TimeModule::Init(config.timeModuleParams.Find());

  firstUpdate = TimeModule::ChronometerUpdated().Add(
      *this, [this](TimeModule&, const ChronometerEventArgs& update) { TakeFirstUpdate(update); });
  // A start that failed has left its handler behind.
  if (!ticks.IsActive()) {
    ticks = TimeModule::Ticked().Add(
        *this, [this](TimeModule&, const TickEventArgs& tick) { Ticked.Raise(*this, tick); });
  }
  TimeModule::Validate();
}

void ChronometerFeature::TakeFirstUpdate(const ChronometerEventArgs& update) {
  firstUpdate.Remove();
  const Block<> onSuccess = std::exchange(initBlock, nullptr);
  const FailBlock onFail = std::exchange(initFailBlock, nullptr);
  if (update.eventType != ChronometerEventType::Validated &&
      update.eventType != ChronometerEventType::ValidatedOffline) {
    NotInitialized();
    return DelegateUtils::SafeInvoke(onFail, static_cast<std::int64_t>(update.eventType),
                                     Name() + ": " + update.message);
  }
  appEvents.AddAppPauseListener(*this);
  appEvents.AddAppResumeListener(*this);
  pauseHandler = TimeModule::RequestPauseHandler();
  Initialized();
  DelegateUtils::SafeInvoke(onSuccess);
}

void ChronometerFeature::CheckOffline(Block<> onSuccess) {
  if (TimeModule* clock = TimeModule::Instance()) clock->CheckOffline(std::move(onSuccess));
}

void ChronometerFeature::ResetSessionTime() {
  if (TimeModule* clock = TimeModule::Instance()) clock->ResetSessionTime();
}

void ChronometerFeature::OnAppPaused() {
  if (pauseHandler) pauseHandler(true);
}

void ChronometerFeature::OnAppResumed() {
  if (pauseHandler) pauseHandler(false);
}

Engine::Json ChronometerFeature::GenerateSaveData() {
  TimeModule* clock = TimeModule::Instance();
  return clock ? clock->ToJson() : Engine::Json();
}

void ChronometerFeature::PrepareFromSave(const Engine::Json& saveData) {
  if (TimeModule* clock = TimeModule::Instance()) clock->FromJson(saveData);
}

}  // namespace Quenvale::GameCore::Features::Chronometer
