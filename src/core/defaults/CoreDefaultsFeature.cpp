#include "core/defaults/CoreDefaultsFeature.h"

#include <utility>

#include "application/Application.h"
#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/adapters/IGameAdapter.h"
#include "core/clock/ChronometerFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/Logger.h"
#include "device/Device.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
namespace {

const FeatureBuilder coreDefaultsBuilder(FeatureDependencyType::CoreDefaults, [](const GCConfig& config,
                                                                                 IAppEvents& events) {
  const auto* record = config.Find<CoreDefaultsFeatureConfig>("coreDefaults");
  return std::make_unique<CoreDefaultsFeature>(record ? *record : CoreDefaultsFeatureConfig(), events);
});

const ParameterReader coreReader("core_defaults.json", ParameterReader::Into<CoreParams>);

}  // namespace

void CoreDefaultsFeatureConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, configName, softCurrencyIconPack, hardCurrencyIconPack, scoreIconPack,
                subscriptionSprites);
}

CoreDefaultsFeature::CoreDefaultsFeature(CoreDefaultsFeatureConfig config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::CoreDefaults, "CoreDefaults Feature"),
      config(std::move(config)),
      appEvents(appEvents) {}

CoreDefaultsFeature::~CoreDefaultsFeature() {
  appEvents.RemoveAppResumeListener(*this);
}

std::vector<FeatureDependencyType> CoreDefaultsFeature::DependencyMask() const {
  return {FeatureDependencyType::Chronometer, FeatureDependencyType::VORN, FeatureDependencyType::VORNFiles};
}

Engine::Task<> CoreDefaultsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  chronometer = Chronometer::ChronometerFeatureExtensions::Chronometer(featureStorage);
  ReadParams(featureStorage);
  appEvents.AddAppResumeListener(*this);
  co_return;
}

// The game also runs without the file: all parameters then stay empty.
void CoreDefaultsFeature::ReadParams(const IFeatureStorage& featureStorage) {
  const Engine::Json file =
      VORNFiles::VORNFilesFeatureExtensions::Parameters(featureStorage, config.configName);
  if (file.IsNothing()) return Logger::Warning(LogTag(), config.configName + " is missing or can't be read");
  Engine::ReadTolerantly(file, coreParams);
}

const std::string& CoreDefaultsFeature::ShareLink() const {
  const bool isRussia = Engine::EqualsIgnoringCase(Engine::The<Engine::Device>().Region(), "ru");
  return isRussia ? coreParams.shareLinkRu : coreParams.shareLink;
}

void CoreDefaultsFeature::ConnectWithGame(IGameAdapter* newGameAdapter,
                                          IAnalyticsAdapter* newAnalyticsAdapter) {
  const auto connect = [this](auto*& adapter, auto* newAdapter, const std::string& name) {
    if (adapter) return Logger::Warning(LogTag(), "Second connect of " + name + ", don't do this.");
    if (!newAdapter) return Logger::Warning(LogTag(), "Don't send 'null' for " + name);
    adapter = newAdapter;
  };
  connect(gameAdapter, newGameAdapter, "game adapter");
  connect(analyticsAdapter, newAnalyticsAdapter, "analytics adapter");
  gameConnected = true;
  OnGameConnectedToCore.Raise();
  OnGameConnectedToCore.Clear();
}

std::string CoreDefaultsFeature::PlayerId() const {
  return gameAdapter ? gameAdapter->PlayerId() : std::string();
}

void CoreDefaultsFeature::PrepareFromSave(const Engine::Json& saveData) {
  state.FromJson(saveData);
  if (chronometer) CheckSession(chronometer->LastSaveTime());
  Logger::Log(LogTag(), "Sessions: " + std::to_string(state.sessionCount));
}

void CoreDefaultsFeature::OnAppResumed() {
  if (!gameConnected || !chronometer) return;
  const std::int64_t lastSaveTime = chronometer->LastSaveTime();
  // The time of the last save came from the server. To compare it, the clock has to be valid.
  if (chronometer->IsValid() || lastSaveTime == 0) return CheckSession(lastSaveTime);

  state.saveTime = lastSaveTime;
  const std::int64_t resumedAt = chronometer->TotalTime();
  validation.Remove();
  validation = Chronometer::TimeModule::ChronometerUpdated().Add(
      *this, [this, resumedAt](Chronometer::TimeModule&, const Chronometer::ChronometerEventArgs& update) {
        if (update.eventType != Chronometer::ChronometerEventType::Validated) return;
        validation.Remove();
        // The server may answer much later. What was played until then is no absence.
        const std::int64_t played = chronometer->TotalTime() - resumedAt;
        CheckSession(state.saveTime + played);
      });
}

// `lastSaveTime` is 0 if it is unknown. The clock can still tell how long ago the save was.
void CoreDefaultsFeature::CheckSession(std::int64_t lastSaveTime) {
  const std::int64_t gap =
      lastSaveTime != 0 ? chronometer->ActualTime() - lastSaveTime : chronometer->TimeFromLastSave();
  if (gap <= coreParams.sessionOfflineTime) return;
  ++state.sessionCount;
  chronometer->ResetSessionTime();
}

}  // namespace Quenvale::GameCore::Features::CoreDefaults
