#include "libs/notifications/NotificationAuthorizationService.h"

#include "application/Application.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore {
namespace {

constexpr std::string_view kPreviouslyAuthorizedKey = "authrzd";

struct TheService {
  std::unique_ptr<NotificationAuthorizationService> service;
};

}  // namespace

std::unique_ptr<NotificationAuthorizationService> NotificationAuthorizationServiceFactory::Create() {
  return std::make_unique<NotificationAuthorizationService>();
}

NotificationAuthorizationService& NotificationAuthorizationService::Instance() {
  auto& service = Engine::The<TheService>().service;
  if (!service) service = NotificationAuthorizationServiceFactory::Create();
  return *service;
}
void NotificationAuthorizationService::DisposeInstance() {
  Engine::The<TheService>().service.reset();
}

void NotificationAuthorizationService::RequestAuthorization(bool, const Block<>& onSuccess,
                                                            const FailBlock&) {
  DelegateUtils::SafeInvoke(onSuccess);
}
void NotificationAuthorizationService::GetToken(const Block<std::string>& onSuccess, const FailBlock&) {
  DelegateUtils::SafeInvoke(onSuccess, std::string());
}

void NotificationAuthorizationService::Initialize(const Engine::Json& node) {
  FromJson(node);
  initialized = true;
}
void NotificationAuthorizationService::FromJson(const Engine::Json& node) {
  previouslyAuthorized = node[kPreviouslyAuthorizedKey].ToBool(IsAuthorized());
}
Engine::Json NotificationAuthorizationService::ToJson() const {
  return Engine::Json::Object({{std::string(kPreviouslyAuthorizedKey), IsAuthorized()}});
}

}  // namespace Quenvale::GameCore
