#include "persistence/tracking/providers/AppTrackingEditorProvider.h"

#include "application/Guid.h"
#include "core/results/Logger.h"
#include "persistence/tracking/providers/AppTrackingBaseIosProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {
namespace {

constexpr const char* kAppTrackingEditorProviderTag = "AppTracking";

}  // namespace

Engine::Task<AsyncResult<AppTrackingStatus>> AppTrackingEditorProvider::GetAppTrackingStatusAsync() {
  Logger::Log(kAppTrackingEditorProviderTag, "Requested app tracking status");
  co_return AsyncResult(status);
}

Engine::Task<AsyncResult<bool>> AppTrackingEditorProvider::GetAdvertisingIdAvailability() {
  co_return AsyncResult(status == AppTrackingStatus::Authorized);
}

Engine::Task<AsyncResult<std::string>> AppTrackingEditorProvider::GetAdvertisingIdAsync() {
  if (status == AppTrackingStatus::Authorized) {
    Logger::Log(kAppTrackingEditorProviderTag, "Requested advertising id, generating random in editor");
    co_return AsyncResult(Engine::NewGuid());
  }
  Logger::Log(kAppTrackingEditorProviderTag, "Requested advertising id, not authorized, returning zeroes");
  co_return AsyncResult(std::string(kNoAdvertisingId));
}

Engine::Task<AsyncResult<AppTrackingStatus>>
AppTrackingEditorProvider::RequestAppTrackingAuthorizationAsync() {
  status = AppTrackingStatus::Authorized;
  Logger::Log(kAppTrackingEditorProviderTag, "Requested authorization, allowing in editor");
  return GetAppTrackingStatusAsync();
}

void AppTrackingEditorProvider::RequestAppTrackingSystemSettings() {
  Logger::Log(kAppTrackingEditorProviderTag, "Open system settings");
}

}  // namespace Quenvale::GameCore::Features::AppTracking
