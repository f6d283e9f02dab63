/*
 * Turns the presence of a section into the on or off state of a network, and guards its start.
 */
#include "monetisation/ads/networks/AdsNetModule.h"

#include <utility>

namespace Quenvale::GameCore::Features::Ads {

AdsNetModule::AdsNetModule(const Engine::Json& section, std::string_view name)
    : name(name),
      isEnabled(!section.IsNothing()),
      manualFirstAdLoading(section["manual_first_loading"].ToBool()) {}

void AdsNetModule::Activate(bool loadAdsOnActivation) {
  // A disabled module returns before the exchange, so isActivated stays false. A second call finds
  // it true and stops here.
  if (!isEnabled || std::exchange(isActivated, true)) return;
  ProcessActivate(loadAdsOnActivation);
}

}  // namespace Quenvale::GameCore::Features::Ads
