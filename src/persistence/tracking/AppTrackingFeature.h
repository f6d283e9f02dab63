#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/adapters/AppTrackingStatus.h"
#include "core/adapters/IAnalyticsAdapter.h"
#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/HostedFeatures.h"
#include "persistence/tracking/AppTrackers.h"
#include "persistence/tracking/AppTrackingAlert.h"
#include "persistence/tracking/AppTrackingState.h"
#include "persistence/tracking/attribution/InstallTrackingManager.h"
#include "persistence/tracking/providers/AppTrackingProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

struct AppTrackingFeatureConfig {
  std::string patchName = "att_patch";  // of a patch for the parameters, which nothing loads yet
  std::string paramsFileName = "app_tracking_defaults.json";

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, patchName, paramsFileName); }
};

// When the player may be asked to allow tracking. Times are seconds.
struct AppTrackingParameters {
  bool Enabled = false;
  std::string Version;  // of the alert, for the analytics
  std::int64_t TimeBetweenAlerts = 0;
  std::int64_t MinOnlineTime = 0;
  std::int64_t MinOfflineTime = 0;
  std::int64_t MinSessionTime = 0;
  bool SkipGameAlert = false;  // the first time, only the system asks
  bool RequestAuthorizationOnInit = false;
  bool RepeatAttributionCheckOnApprovedTracking = true;

  void Describe(Engine::Fields& field);
};

// Asks the player to allow the game to use his device's advertising id. Some systems ask only once, so the
// game first explains the question, at a good moment. A player who has refused is led to the system's
// settings. All trackers get his decision. The AppTrackingAndroidProvider asks nobody.
class AppTrackingFeature final : public Feature,
                                 public ICoreSaveable,
                                 public IAppTrackingStatusProvider,
                                 public IHostAppTracking {
 public:
  explicit AppTrackingFeature(AppTrackingFeatureConfig config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  Engine::Task<AsyncResult<AppTrackingStatus>> GetAppTrackingStatus() {
    return provider->GetAppTrackingStatusAsync();
  }
  Engine::Task<AsyncResult<std::string>> GetAdvertisingId() { return provider->GetAdvertisingIdAsync(); }
  Engine::Task<AppTrackingStatus> GetStatusAsync() override;
  Engine::Task<bool> CanLoadAds() override;
  // Whether the settings offer to change the decision.
  Engine::Task<bool> GetSettingsControlEnableStatus();

  bool Enabled() const { return parameters.Enabled; }
  const std::string& PatchName() const { return config.patchName; }
  bool AuthorizationRequestedEarlier() const override { return state.PreviousAlertTime > 0; }
  bool CanShowInTestMode() const { return !state.AllowedEarlierInAlert; }

  // Requests at the start of the game ignore the minimum playing times.
  Engine::Task<> TryToStartInitRequest() override;
  Engine::Task<AppTrackingAlertRequestStatus> TryToRequestAppTrackingAuthorization(bool onInit = false);
  void OpenSystemSettings() { provider->RequestAppTrackingSystemSettings(); }
  void ResetRequestTimer();
  // Reads the parameters again and applies the patch to them. If that fails, nothing changes.
  bool ApplyConfigurationPatch(const Engine::Json& patch);

  std::string SaveKey() const override { return "app_trckng"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override { state.FromJson(saveData); }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  using Status = AppTrackingAlertRequestStatus;

  Engine::Json ReadParameters() const;
  // Why the player can't be asked now; Undefined if he can.
  Status CheckRules(bool onInit) const;
  Engine::Task<Status> ShowAlert(bool shouldOpenSystemSettings);
  Engine::Task<> OnAppTrackingAllowed(AppTrackingAlertQuery query);
  void OnAppTrackingDecisionDelayed(AppTrackingAlertQuery query);
  Engine::Task<Status> RequestAppTrackingAuthorization();
  Engine::Task<Status> ShowSystemSettings();
  // The result of a request for each decision of the player.
  struct Endings {
    std::string Place;  // where he decided, for the analytics
    Status Failed;
    Status Restricted;
    Status Denied;
    Status Authorized;
  };
  Status ProcessDecision(const AsyncResult<AppTrackingStatus>& decision, const Endings& endings);

  void UpdateTrackersStatus(bool isAllowed) const;
  Engine::Task<> UpdateAppTrackingStatus();
  void Report(const std::string& event, Engine::Json parametersOfEvent = Engine::Json::Object()) const;

  const AppTrackingFeatureConfig config;
  AppTrackingParameters parameters;
  AppTrackingState state;
  const std::unique_ptr<AppTrackingProvider> provider = AppTrackingProviderFactory::Create();
  InstallTrackingManager installTracking;
  const std::vector<std::unique_ptr<IAppTracker>> trackers = AppTrackerFactory::Create();
  IAnalyticsAdapter* analytics = nullptr;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
