#include "persistence/save/alerts/AlertExtensions.h"

#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/YesNoAlert.h"

namespace Quenvale::GameCore::Features::Save::AlertExtensions {

void AddWrongAccountAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel) {
  alerts.AddAlert(std::make_shared<Alerts::YesNoAlert>(
      Alerts::AlertType::Destructive, "QVGC_WRONG_ACCOUNT_ALERT_HEADER", "QVGC_WRONG_ACCOUNT_ALERT_MESSAGE",
      "QVGC_WRONG_ACCOUNT_ALERT_ACTION", "QVGC_WRONG_ACCOUNT_ALERT_CLOSE", std::move(onAccept),
      std::move(onCancel)));
}

}  // namespace Quenvale::GameCore::Features::Save::AlertExtensions
