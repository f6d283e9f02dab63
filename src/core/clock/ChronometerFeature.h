#pragma once

#include <functional>

#include "core/clock/TimeModule.h"
#include "core/clock/TimeModuleParams.h"
#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/AppEvents.h"
#include "core/host/HostedFeatures.h"

namespace Quenvale::GameCore::Features::Chronometer {

struct ChronometerFeatureConfig final : FeatureConfig {
  Engine::Settings<TimeModuleParams> timeModuleParams;

  void Describe(Engine::Fields& field) override;
};

using TickEventArgs = ChronometerTickEventArgs;

// Starts the game clock, keeps it in the save, tells it of pauses, and passes its ticks on.
class ChronometerFeature final : public Feature,
                                 public IAppPauseListener,
                                 public IAppResumeListener,
                                 public ICoreSaveable,
                                 public IHostChronometer {
 public:
  ChronometerFeature(const ChronometerFeatureConfig& config, IAppEvents& appEvents);
  ~ChronometerFeature() override;

  Engine::Event<ChronometerFeature&, const TickEventArgs&> Ticked;

  std::int64_t ActualTime() const { return TimeModule::ActualTime(); }
  std::int64_t SessionTime() const { return TimeModule::SessionTime(); }
  std::int64_t OnlineTime() const { return TimeModule::OnlineTime(); }
  std::int64_t LastSaveTime() const { return TimeModule::LastSaveTime(); }
  std::int64_t AfterResumeTime() const { return TimeModule::AfterResumeTime(); }
  std::int64_t TotalTime() const { return TimeModule::TotalTime(); }
  std::int64_t TimeFromLastSave() const { return TimeModule::TimeFromLastSave(); }
  bool IsValid() const { return TimeModule::IsValid(); }
  bool IsOffline() const { return TimeModule::IsOffline(); }

  void CheckOffline(Block<> onSuccess) override;
  void ResetSessionTime();

  std::int32_t Priority() const override { return AppEventPriority::Chronometer; }
  void OnAppPaused() override;
  void OnAppResumed() override;

  std::string SaveKey() const override { return "chrnmtr"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  const ChronometerFeatureConfig& config;
  IAppEvents& appEvents;
  std::function<void(bool paused)> pauseHandler;
  Engine::Subscription ticks;
};

struct ChronometerFeatureExtensions {
  static ChronometerFeature* Chronometer(const IFeatureStorage& storage) {
    return storage.FindFeature<ChronometerFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Chronometer
