#include "game/model/alerts/AlertsManager.h"

#include <stdexcept>

#include "game/model/IGameMediator.h"
#include "game/model/requests/EvolutionAlertRequest.h"
#include "game/model/requests/FlyingAlertRequest.h"
#include "navigation/router/RouterService.h"

namespace Quenvale::Emberfield::Model::Alerts {

using ::Emberfield::Services::Router::RoutArgKeys;
using ::Emberfield::Services::Router::RoutKeys;

void AlertsManager::EnqueueAlert(const BaseAlertRequest& request) {
  auto& router = gameMediator.RouterService();
  if (const auto* evolution = dynamic_cast<const EvolutionAlertRequest*>(&request)) {
    return router.GoTo(RoutKeys::Alerts::evolutionPath, {}, false,
                       {{RoutArgKeys::Alerts::EvolutionPath::evolutionRoutArg,
                         EvolutionRoutArg{&evolution->UnitData, evolution->SlotId}}});
  }
  if (const auto* flying = dynamic_cast<const FlyingAlertRequest*>(&request)) {
    return router.GoTo(RoutKeys::Alerts::adsBonus, {}, false,
                       {{RoutArgKeys::Alerts::AdsBonus::adsBonusRoutArg, flying->Bonus}});
  }
  throw std::out_of_range("There is no alert screen for this request");
}

}  // namespace Quenvale::Emberfield::Model::Alerts
