#include "ui/alerts/information/PolicyPage.h"

#include "application/Application.h"
#include "device/Device.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::Alerts {

void OpenPolicyPage(const std::string& address) {
  using Notifications::NotificationsFeatureExtensions;
  const auto tellOfNoProgram = [] { NotificationsFeatureExtensions::ShowWarning("QVGC_GDPR_NO_BROWSER"); };
  if (Engine::The<Engine::Device>().OpenLink(address, tellOfNoProgram)) return;
  NotificationsFeatureExtensions::ShowWarning("QVGC_GDPR_PAGE_ERROR");
}

}  // namespace Quenvale::GameCore::Features::Alerts
