#include "persistence/tracking/AppTrackingFeature.h"

#include <utility>

#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/clock/TimeModule.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"
#include "libs/json/JsonPatcher.h"
#include "libs/text/DateUtils.h"
#include "motion/Motion.h"
#include "persistence/debug/DebugEntry.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::AppTracking {
namespace {

using Chronometer::TimeModule;
using enum AppTrackingAlertRequestStatus;

constexpr float kWayToSettings = 0.4f;  // seconds until the system's settings have opened

const FeatureBuilder appTrackingBuilder(FeatureDependencyType::AppTracking, [](const GCConfig& config,
                                                                               IAppEvents&) {
  const auto* record = config.Find<AppTrackingFeatureConfig>("appTracking");
  return std::make_unique<AppTrackingFeature>(record ? *record : AppTrackingFeatureConfig());
});

const ParameterReader appTrackingReader("app_tracking_defaults.json",
                                        ParameterReader::Into<AppTrackingParameters>);

Engine::Task<> TryToRequest() {
  auto& feature = QVGC::Features()->GetFeature<AppTrackingFeature>();
  DebugMode::TellResult(Engine::NameOf(co_await feature.TryToRequestAppTrackingAuthorization()));
}
const DebugMode::DebugEntry tryToRequestTrackingEntry("try to request tracking",
                                                      [] { Engine::Detach(TryToRequest()); });

}  // namespace

void AppTrackingParameters::Describe(Engine::Fields& field) {
  field("enabled", Enabled);
  field("version", Version);
  field("time_between_alerts", TimeBetweenAlerts, Engine::AtLeast(0));
  field("min_online_time", MinOnlineTime, Engine::AtLeast(0));
  field("min_offline_time", MinOfflineTime, Engine::AtLeast(0));
  field("min_session_time", MinSessionTime, Engine::AtLeast(0));
  field("skip_game_alert", SkipGameAlert);
  field("request_on_init", RequestAuthorizationOnInit);
  field("repeat_attribution_check", RepeatAttributionCheckOnApprovedTracking);
}

AppTrackingFeature::AppTrackingFeature(AppTrackingFeatureConfig config)
    : Feature(FeatureDependencyType::AppTracking, "AppTracking Feature"), config(std::move(config)) {}

std::vector<FeatureDependencyType> AppTrackingFeature::DependencyMask() const {
  using enum FeatureDependencyType;
  return {Alerts, Analytics, Chronometer, CoreDefaults, VORN, VORNFiles};
}

Engine::Task<> AppTrackingFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  analytics = featureStorage.FindFeature<IAnalyticsAdapter>();
  Engine::ReadTolerantly(ReadParameters(), parameters);
  installTracking.ProcessAttribution();
  Engine::Detach(UpdateAppTrackingStatus());
  co_return;
}

Engine::Json AppTrackingFeature::ReadParameters() const {
  return VORNFiles::VORNFilesFeatureExtensions::Parameters(*QVGC::Features(), config.paramsFileName);
}

bool AppTrackingFeature::ApplyConfigurationPatch(const Engine::Json& patch) {
  const JsonPatchResult patched = JsonPatcher::ApplyTo(ReadParameters(), patch);
  if (!patched.IsSuccess()) {
    Logger::Error(LogTag(), "Failed to apply configuration patch.");
    return false;
  }
  parameters = {};
  Engine::ReadTolerantly(patched.Result, parameters);
  return true;
}

Engine::Json AppTrackingFeature::GenerateSaveData() {
  state.WritePreferences();
  return state.ToJson();
}

void AppTrackingFeature::ResetRequestTimer() {
  state.PreviousAlertTime = TimeModule::TotalTime();
}

// What the player has decided.

Engine::Task<AppTrackingStatus> AppTrackingFeature::GetStatusAsync() {
  const auto status = co_await GetAppTrackingStatus();
  co_return status.Success() ? status.Result : AppTrackingStatus::Undefined;
}

Engine::Task<bool> AppTrackingFeature::CanLoadAds() {
  co_return AppTrackingStatusExtensions::CanLoadAds(co_await GetStatusAsync());
}

Engine::Task<bool> AppTrackingFeature::GetSettingsControlEnableStatus() {
  co_return parameters.Enabled&& co_await GetStatusAsync() == AppTrackingStatus::Denied;
}

// Asking the player.

Engine::Task<> AppTrackingFeature::TryToStartInitRequest() {
  const auto status = co_await GetAppTrackingStatus();
  if (!status.Success()) co_return;
  bool isAuthorized = status.Result == AppTrackingStatus::Authorized;
  if (parameters.RequestAuthorizationOnInit &&
      AppTrackingStatusExtensions::ShouldRequestAuthorization(status.Result)) {
    const Status result = co_await TryToRequestAppTrackingAuthorization(true);
    isAuthorized |= AppTrackingAlertRequestStatusExtensions::IsTrackingAuthorized(result);
  }
  if (isAuthorized) UpdateTrackersStatus(true);
}

Engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::TryToRequestAppTrackingAuthorization(
    bool onInit) {
  if (const Status obstacle = CheckRules(onInit); obstacle != Undefined) co_return obstacle;
  const auto status = co_await GetAppTrackingStatus();
  if (!status.Success()) co_return StatusRequestFailed;
  switch (status.Result) {
    case AppTrackingStatus::Undefined:
      if (!parameters.SkipGameAlert) co_return co_await ShowAlert(false);
      ResetRequestTimer();
      co_return co_await RequestAppTrackingAuthorization();
    case AppTrackingStatus::Restricted:
      co_return AppTrackingRestricted;
    case AppTrackingStatus::Denied:
      co_return co_await ShowAlert(true);
    case AppTrackingStatus::Authorized:
      co_return AppTrackingAuthorized;
  }
  co_return Undefined;
}

AppTrackingAlertRequestStatus AppTrackingFeature::CheckRules(bool onInit) const {
  if (!parameters.Enabled) return Disabled;
  if (!onInit) {
    if (TimeModule::OnlineTime() < parameters.MinOnlineTime) return NotEnoughOnlineTime;
    if (TimeModule::TotalTime() < parameters.MinOfflineTime) return NotEnoughOfflineTime;
    if (TimeModule::SessionTime() < parameters.MinSessionTime) return NotEnoughSessionTime;
  }
  const bool isTooEarly = AuthorizationRequestedEarlier() &&
                          TimeModule::TotalTime() - state.PreviousAlertTime < parameters.TimeBetweenAlerts;
  return isTooEarly ? NotEnoughTimePassedFromPreviousAttempt : Undefined;
}

Engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::ShowAlert(bool shouldOpenSystemSettings) {
  ResetRequestTimer();
  ++state.AlertViewCount;
  Report("app_tracking_alert_view");

  const AppTrackingAlertQuery query{.ShouldOpenSystemSettings = shouldOpenSystemSettings};
  const auto allow = [this](const AppTrackingAlertQuery& asked) {
    Engine::Detach(OnAppTrackingAllowed(asked));
  };
  const auto delay = [this](const AppTrackingAlertQuery& asked) { OnAppTrackingDecisionDelayed(asked); };
  Alerts::RaiseAlert(
      std::make_shared<AppTrackingAlert>(query, Engine::Bound(*this, allow), Engine::Bound(*this, delay)));
  co_return co_await query.CompletionSource;
}

Engine::Task<> AppTrackingFeature::OnAppTrackingAllowed(AppTrackingAlertQuery query) {
  state.AllowedEarlierInAlert = true;
  Report("app_tracking_alert_allowed");
  query.CompletionSource.SetResult(query.ShouldOpenSystemSettings
                                       ? co_await ShowSystemSettings()
                                       : co_await RequestAppTrackingAuthorization());
}

void AppTrackingFeature::OnAppTrackingDecisionDelayed(AppTrackingAlertQuery query) {
  Report("app_tracking_alert_delayed");
  query.CompletionSource.SetResult(AppTrackingDecisionDelayed);
}

Engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::RequestAppTrackingAuthorization() {
  const auto answer = co_await provider->RequestAppTrackingAuthorizationAsync();
  if (answer.Success()) state.SystemAlertShown = true;
  Engine::Detach(UpdateAppTrackingStatus());
  co_return ProcessDecision(answer, {.Place = "system_alert",
                                     .Failed = AuthorizationRequestFailed,
                                     .Restricted = AppTrackingRestricted,
                                     .Denied = AppTrackingDenied,
                                     .Authorized = AppTrackingAuthorized});
}

Engine::Task<AppTrackingAlertRequestStatus> AppTrackingFeature::ShowSystemSettings() {
  OpenSystemSettings();
  co_await Answer(*this, [this](Block<> onEnd) { Engine::After(*this, kWayToSettings, std::move(onEnd)); });
  co_return ProcessDecision(co_await GetAppTrackingStatus(),
                            {.Place = "settings",
                             .Failed = StatusRequestFailedAfterSettings,
                             .Restricted = AppTrackingRestrictedAfterSettings,
                             .Denied = AppTrackingDeniedAfterSettings,
                             .Authorized = AppTrackingAuthorizedAfterSettings});
}

AppTrackingAlertRequestStatus AppTrackingFeature::ProcessDecision(
    const AsyncResult<AppTrackingStatus>& decision, const Endings& endings) {
  if (!decision.Success()) return endings.Failed;
  if (decision.Result == AppTrackingStatus::Undefined) return Undefined;
  if (decision.Result == AppTrackingStatus::Restricted) return endings.Restricted;

  const bool isAllowed = decision.Result == AppTrackingStatus::Authorized;
  Report("app_tracking_" + endings.Place + (isAllowed ? "_allowed" : "_denied"));
  UpdateTrackersStatus(isAllowed);
  if (isAllowed && parameters.RepeatAttributionCheckOnApprovedTracking) {
    installTracking.ProcessAttributionOnApprovedTracking();
  }
  return isAllowed ? endings.Authorized : endings.Denied;
}

// Telling trackers and analytics.

void AppTrackingFeature::UpdateTrackersStatus(bool isAllowed) const {
  for (const auto& tracker : trackers) tracker->SetTrackingStatus(isAllowed);
}

// Reports whether there is an advertising id, if that has changed.
Engine::Task<> AppTrackingFeature::UpdateAppTrackingStatus() {
  const auto availability = co_await provider->GetAdvertisingIdAvailability();
  const bool hasId = availability.Success() && availability.Result;
  const std::optional<bool> hadId = std::exchange(state.HasAdvertisingId, hasId);

  const auto status = co_await GetAppTrackingStatus();
  if (status.Success() && analytics) {
    analytics->AddStringToUserProfile("att_status", Engine::NameOf(status.Result));
  }
  const bool isUndecided = status.Success() && status.Result == AppTrackingStatus::Undefined;
  if (hadId == hasId || (!hasId && isUndecided)) co_return;
  Report("has_advertising_id", Engine::Json::Object({{"has_idfa", hasId}}));
}

void AppTrackingFeature::Report(const std::string& event, Engine::Json parametersOfEvent) const {
  if (!analytics) return;
  const auto days = [](std::int64_t seconds) {
    return DateUtils::SecondsToFullDays(static_cast<double>(seconds));
  };
  parametersOfEvent.Set("alert_version", parameters.Version);
  parametersOfEvent.Set("try_count", state.AlertViewCount);
  parametersOfEvent.Set("online_time", days(TimeModule::OnlineTime()));
  parametersOfEvent.Set("offline_time", days(TimeModule::TotalTime()));
  analytics->PostEvent(event, parametersOfEvent, {.currentSession = true});
}

}  // namespace Quenvale::GameCore::Features::AppTracking
