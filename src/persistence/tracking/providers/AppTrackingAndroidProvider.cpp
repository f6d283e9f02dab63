#include "persistence/tracking/providers/AppTrackingAndroidProvider.h"

#include <optional>
#include <utility>

#include "application/Application.h"
#include "core/results/Logger.h"
#include "persistence/plugin/PhonePlugin.h"

namespace Quenvale::GameCore::Features::AppTracking {

Engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingAndroidProvider::GetAppTrackingStatusAsync() {
  co_return AsyncResult(AppTrackingStatus::Authorized);
}

Engine::Task<AsyncResult<AppTrackingStatus>>
AppTrackingAndroidProvider::RequestAppTrackingAuthorizationAsync() {
  return GetAppTrackingStatusAsync();
}

Engine::Task<AsyncResult<bool>> AppTrackingAndroidProvider::GetAdvertisingIdAvailability() {
  co_return AsyncResult(true);
}

Engine::Task<AsyncResult<std::string>> AppTrackingAndroidProvider::GetAdvertisingIdAsync() {
  if (std::exchange(isAskingForId, true)) {
    co_return AsyncResult<std::string>(kUnknownError, "There is active request");
  }
  AsyncResult<std::string> result;
  try {
    result.Result = co_await Answer<std::string>(*this, [](Block<std::string> onSuccess, FailBlock onFail) {
      Engine::The<PhonePlugin>().GetAdvertisingId(std::move(onSuccess), std::move(onFail));
    });
  } catch (const Failure& failure) {
    result = {failure.Code(), failure.what()};
  }
  isAskingForId = false;
  co_return result;
}

void AppTrackingAndroidProvider::RequestAppTrackingSystemSettings() {
  Logger::Log("AppTrackingAndroidProvider", "System settings requested");
}

}  // namespace Quenvale::GameCore::Features::AppTracking
