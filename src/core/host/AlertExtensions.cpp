#include "core/host/AlertExtensions.h"

#include "core/host/HostedFeatures.h"
#include "core/host/QVGC.h"

namespace Quenvale::GameCore {

void AlertExtensions::AddInitErrorAlert(IHostAlerts& alerts, Block<> onAccept, std::int64_t code) {
  const auto* localization = QVGC::Features()->FindFeature<IHostLocalization>();
  const auto text = [&](const std::string& key) { return localization ? localization->Get(key) : key; };
  alerts.AddErrorAlert(text("QVGC_INIT_ERROR_TITLE"), text("QVGC_INIT_ERROR_DESC"),
                       text("QVGC_INIT_ERROR_BTN"), std::move(onAccept), code);
}

}  // namespace Quenvale::GameCore
