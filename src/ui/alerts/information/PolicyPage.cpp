#include "ui/alerts/information/PolicyPage.h"

#include "application/Application.h"
#include "device/Device.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::Alerts {

void OpenPolicyPage(const std::string& address) {
  if (Engine::The<Engine::Device>().OpenLink(address)) return;
  Notifications::NotificationsFeatureExtensions::ShowWarning("QVGC_GDPR_PAGE_ERROR");
}

}  // namespace Quenvale::GameCore::Features::Alerts
