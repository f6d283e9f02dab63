#pragma once

#include "events/Lifetime.h"
#include "persistence/tracking/providers/AppTrackingProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

// For a system that asks nobody: tracking is always authorized.
class AppTrackingAndroidProvider final : public AppTrackingProvider {
 public:
  Engine::Lifetime lifetime;

  Engine::Task<AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override;
  Engine::Task<AsyncResult<bool>> GetAdvertisingIdAvailability() override;
  // Fails while an earlier call still waits for the id.
  Engine::Task<AsyncResult<std::string>> GetAdvertisingIdAsync() override;
  Engine::Task<AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override;
  void RequestAppTrackingSystemSettings() override;

 private:
  bool isAskingForId = false;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
