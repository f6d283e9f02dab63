#pragma once

#include <string_view>

#include "persistence/tracking/providers/AppTrackingProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

// What a system gives whose player allows no tracking.
inline constexpr std::string_view kNoAdvertisingId = "00000000-0000-0000-0000-000000000000";

// The part of a provider for such systems that is the same on all of them. The game runs on none yet.
class AppTrackingBaseIosProvider : public AppTrackingProvider {
 public:
  Engine::Task<AsyncResult<bool>> GetAdvertisingIdAvailability() override {
    const AsyncResult<std::string> id = co_await GetAdvertisingIdAsync();
    if (!id.Success()) co_return AsyncResult<bool>(id.ErrorCodeOrDefault(), id.ErrorMessage);
    co_return AsyncResult(!id.Result.empty() && id.Result != kNoAdvertisingId);
  }
};

}  // namespace Quenvale::GameCore::Features::AppTracking
