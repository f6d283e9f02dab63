#include "game/model/alerts/AlertsManager.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "game/model/IGameMediator.h"
#include "game/model/requests/ChestAlertRequest.h"
#include "game/model/requests/EvolutionAlertRequest.h"
#include "game/model/requests/FlyingAlertRequest.h"
#include "game/model/tower/TowerManager.h"
#include "navigation/router/RouterService.h"

namespace Quenvale::Emberfield::Model::Alerts {

using ::Emberfield::Services::Router::RoutArgKeys;
using ::Emberfield::Services::Router::RoutKeys;

void AlertsManager::EnqueueAlert(const BaseAlertRequest& request) {
  requests.push_back(AlertFor(request));
  ShowNextAlert();
}

void AlertsManager::ShowNextAlert() {
  std::erase_if(requests, [](const Alert& alert) { return alert.isObsolete && alert.isObsolete(); });
  const auto next = std::ranges::find_if(requests, [this](const Alert& alert) {
    return std::ranges::count(occupiedScreens, alert.screen) == 0;
  });
  if (next == requests.end()) return;
  Alert alert = std::move(*next);
  requests.erase(next);
  Engine::Detach(Show(std::move(alert)));
}

void AlertsManager::DropWaiting(const ::Emberfield::Services::Router::RoutKey& screen) {
  std::erase_if(requests, [&](const Alert& alert) { return alert.screen == screen; });
}

std::shared_ptr<void> AlertsManager::Hold() {
  auto held = hold.lock();
  if (!held) hold = held = std::make_shared<bool>();
  return held;
}

AlertsManager::Alert AlertsManager::AlertFor(const BaseAlertRequest& request) {
  if (const auto* evolution = dynamic_cast<const EvolutionAlertRequest*>(&request)) {
    return {RoutKeys::Alerts::evolutionPath,
            {{RoutArgKeys::Alerts::EvolutionPath::evolutionRoutArg,
              EvolutionRoutArg{&evolution->UnitData, evolution->SlotId}}},
            [this, slotId = evolution->SlotId, &unitData = evolution->UnitData] {
              return !gameMediator.TowerManager().CanEvolve(slotId, unitData);
            }};
  }
  if (const auto* flying = dynamic_cast<const FlyingAlertRequest*>(&request)) {
    return {RoutKeys::Alerts::adsBonus, {{RoutArgKeys::Alerts::AdsBonus::adsBonusRoutArg, flying->Bonus}}};
  }
  if (const auto* chest = dynamic_cast<const ChestAlertRequest*>(&request)) {
    return {RoutKeys::Alerts::openChest, {{RoutArgKeys::Alerts::OpenChest::chestRoutArg, chest->Chest}}};
  }
  throw std::out_of_range("There is no alert screen for this request");
}

Engine::Task<> AlertsManager::Show(Alert alert) {
  auto& router = gameMediator.RouterService();
  occupiedScreens.push_back(alert.screen);
  // The scene's first screen would close an alert that opened before it.
  const auto canShow = [this, &router] { return router.CurrentRout().Value() && hold.expired(); };
  if (!canShow() && !co_await Engine::Until(canShow, ended)) co_return;
  try {
    const auto screen = co_await router.GoToAsync(alert.screen, {}, false, std::move(alert.arguments));
    const auto isClosed = [screen] { return !screen || screen->IsDeactive(); };
    if (!co_await Engine::Until(isClosed, ended)) co_return;
  } catch (const std::exception&) {
    // The router has logged the error.
  }
  std::erase(occupiedScreens, alert.screen);
  ShowNextAlert();
}

}  // namespace Quenvale::Emberfield::Model::Alerts
