#pragma once

#include <memory>
#include <string>

#include "core/adapters/AppTrackingStatus.h"
#include "core/results/AsyncResult.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::AppTracking {

// The platform's side of app tracking: whether the game may use the device's advertising id, and that id.
class AppTrackingProvider {
 public:
  virtual ~AppTrackingProvider() = default;
  virtual Engine::Task<AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() = 0;
  virtual Engine::Task<AsyncResult<bool>> GetAdvertisingIdAvailability() = 0;
  virtual Engine::Task<AsyncResult<std::string>> GetAdvertisingIdAsync() = 0;
  // The system asks the player.
  virtual Engine::Task<AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() = 0;
  virtual void RequestAppTrackingSystemSettings() = 0;
};

struct AppTrackingProviderFactory {
  // The provider for phones, or a simulated one if the PhonePlugin wants that.
  static std::unique_ptr<AppTrackingProvider> Create();
};

}  // namespace Quenvale::GameCore::Features::AppTracking
