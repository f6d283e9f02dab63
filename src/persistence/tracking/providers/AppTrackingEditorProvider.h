#pragma once

#include "persistence/tracking/providers/AppTrackingProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

// Simulates a system that asks the player, and a player who allows tracking at once.
class AppTrackingEditorProvider final : public AppTrackingProvider {
 public:
  Engine::Task<AsyncResult<AppTrackingStatus>> GetAppTrackingStatusAsync() override;
  Engine::Task<AsyncResult<bool>> GetAdvertisingIdAvailability() override;
  Engine::Task<AsyncResult<std::string>> GetAdvertisingIdAsync() override;
  Engine::Task<AsyncResult<AppTrackingStatus>> RequestAppTrackingAuthorizationAsync() override;
  void RequestAppTrackingSystemSettings() override;

 private:
  AppTrackingStatus status = AppTrackingStatus::Undefined;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
