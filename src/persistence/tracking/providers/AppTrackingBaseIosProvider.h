#pragma once

#include <string_view>

#include "persistence/tracking/providers/AppTrackingProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

// The advertising id that some systems return if the player doesn't allow tracking.
inline constexpr std::string_view kNoAdvertisingId = "00000000-0000-0000-0000-000000000000";

// The base of providers for systems that return kNoAdvertisingId. There are none yet.
class AppTrackingBaseIosProvider : public AppTrackingProvider {
 public:
  Engine::Task<AsyncResult<bool>> GetAdvertisingIdAvailability() override {
    const AsyncResult<std::string> id = co_await GetAdvertisingIdAsync();
    if (!id.Success()) co_return AsyncResult<bool>(id.ErrorCodeOrDefault(), id.ErrorMessage);
    co_return AsyncResult(!id.Result.empty() && id.Result != kNoAdvertisingId);
  }
};

}  // namespace Quenvale::GameCore::Features::AppTracking
