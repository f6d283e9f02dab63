#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::GameCore::Features::AppTracking {

// How an attempt to ask for the player's consent has ended.
enum class AppTrackingAlertRequestStatus : std::int32_t {
  Undefined = 0,
  Disabled = 1,
  NotEnoughOnlineTime = 2,
  NotEnoughOfflineTime = 3,
  NotEnoughSessionTime = 4,
  NotEnoughTimePassedFromPreviousAttempt = 5,
  StatusRequestFailed = 6,
  AuthorizationRequestFailed = 7,
  AppTrackingRestricted = 8,
  AppTrackingDenied = 9,
  AppTrackingDecisionDelayed = 10,
  AppTrackingAuthorized = 11,
  StatusRequestFailedAfterSettings = 12,
  AppTrackingAuthorizedAfterSettings = 13,
  AppTrackingDeniedAfterSettings = 14,
  AppTrackingRestrictedAfterSettings = 15,
};
ENGINE_NAMES(AppTrackingAlertRequestStatus, Undefined, Disabled, NotEnoughOnlineTime, NotEnoughOfflineTime,
             NotEnoughSessionTime, NotEnoughTimePassedFromPreviousAttempt, StatusRequestFailed,
             AuthorizationRequestFailed, AppTrackingRestricted, AppTrackingDenied, AppTrackingDecisionDelayed,
             AppTrackingAuthorized, StatusRequestFailedAfterSettings, AppTrackingAuthorizedAfterSettings,
             AppTrackingDeniedAfterSettings, AppTrackingRestrictedAfterSettings)

struct AppTrackingAlertRequestStatusExtensions {
  using Status = AppTrackingAlertRequestStatus;

  static bool DisabledOrUserDecision(Status status) {
    using enum AppTrackingAlertRequestStatus;
    return status == Disabled ||
           (status >= AppTrackingRestricted && status != StatusRequestFailedAfterSettings);
  }
  static bool IsTrackingAuthorized(Status status) {
    using enum AppTrackingAlertRequestStatus;
    return status == AppTrackingAuthorized || status == Disabled ||
           status == AppTrackingAuthorizedAfterSettings;
  }
};

}  // namespace Quenvale::GameCore::Features::AppTracking
