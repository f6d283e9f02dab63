#include "core/clock/ChronometerFeature.h"

#include "core/features/FeatureBuilder.h"
#include "core/results/Answer.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const FeatureBuilder chronometerBuilder(FeatureDependencyType::Chronometer, [](const GCConfig& config,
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

Engine::Task<> ChronometerFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  if (!TimeModule::IsInitiated()) TimeModule::Init(config.timeModuleParams.Find());
  // An earlier start that failed may have added the handler already.
  if (!ticks.IsActive()) {
    ticks = TimeModule::Ticked().Add(
        *this, [this](TimeModule&, const TickEventArgs& tick) { Ticked.Raise(*this, tick); });
  }
  const ChronometerEventArgs update = co_await TimeModule::AskServer();
  if (update.eventType != ChronometerEventType::Validated &&
      update.eventType != ChronometerEventType::ValidatedOffline) {
    throw Failure(static_cast<std::int64_t>(update.eventType), Name() + ": " + update.message);
  }
  appEvents.AddAppPauseListener(*this);
  appEvents.AddAppResumeListener(*this);
  pauseHandler = TimeModule::RequestPauseHandler();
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
