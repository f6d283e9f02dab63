#include "ui/backpress/AlertExtensions.h"

#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/YesNoAlert.h"

namespace Quenvale::GameCore::Features::BackPress::AlertExtensions {

void AddExitAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel) {
  alerts.AddAlert(std::make_shared<Alerts::YesNoAlert>(Alerts::AlertType::Negative, "QVGC_EXIT_HEADER",
                                                       "QVGC_EXIT_MESSAGE", "QVGC_EXIT_CONFIRM", "CANCEL",
                                                       std::move(onAccept), std::move(onCancel)));
}

}  // namespace Quenvale::GameCore::Features::BackPress::AlertExtensions
