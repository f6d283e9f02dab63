#pragma once

#include <cstdint>
#include <string_view>

#include "data/Names.h"
#include "frame/Task.h"

namespace Quenvale::GameCore {

// Whether the player allows tracking for advertising.
enum class AppTrackingStatus : std::int32_t { Undefined = 0, Restricted = 1, Denied = 2, Authorized = 3 };
ENGINE_NAMES(AppTrackingStatus, Undefined, Restricted, Denied, Authorized)

namespace AppTrackingStatusExtensions {

inline bool CanRequestAdvertisingId(AppTrackingStatus status) {
  return status == AppTrackingStatus::Authorized;
}
inline bool ShouldRequestAuthorization(AppTrackingStatus status) {
  return status == AppTrackingStatus::Undefined;
}
inline bool CanLoadAds(AppTrackingStatus status) {
  return status != AppTrackingStatus::Undefined;
}

}  // namespace AppTrackingStatusExtensions

namespace AppTrackingStatusUtils {

// Reads a status's name, in any letter case. Undefined if it is unknown.
AppTrackingStatus FromString(std::string_view text);

}  // namespace AppTrackingStatusUtils

class IAppTrackingStatusProvider {
 public:
  virtual ~IAppTrackingStatusProvider() = default;
  virtual bool AuthorizationRequestedEarlier() const = 0;
  virtual Engine::Task<AppTrackingStatus> GetStatusAsync() = 0;
};

}  // namespace Quenvale::GameCore
