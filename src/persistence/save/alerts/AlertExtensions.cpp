#include "persistence/save/alerts/AlertExtensions.h"

#include "core/host/HostedFeatures.h"
#include "core/host/QVGC.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/YesNoAlert.h"

namespace Quenvale::GameCore::Features::Save::AlertExtensions {

void AddWrongAccountAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel) {
  alerts.AddAlert(std::make_shared<Alerts::YesNoAlert>(
      Alerts::AlertType::Destructive, "QVGC_WRONG_ACCOUNT_ALERT_HEADER", "QVGC_WRONG_ACCOUNT_ALERT_MESSAGE",
      "QVGC_WRONG_ACCOUNT_ALERT_ACTION", "QVGC_WRONG_ACCOUNT_ALERT_CLOSE", std::move(onAccept),
      std::move(onCancel)));
}

void AddDamagedSaveAlert(Alerts::AlertsFeature& alerts, bool isOlderSaveLeft) {
  const auto* localization = QVGC::Features()->FindFeature<IHostLocalization>();
  const auto text = [&](const std::string& key) { return localization ? localization->Get(key) : key; };
  alerts.AddErrorAlert(text("QVGC_SAVE_RESTORE_HEADER"),
                       text(isOlderSaveLeft ? "QVGC_SAVE_OLDER" : "QVGC_SAVE_LOST"),
                       text("QVGC_SAVE_CONTINUE"), [] {}, 0);
}

}  // namespace Quenvale::GameCore::Features::Save::AlertExtensions
