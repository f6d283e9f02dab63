#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "frame/Wait.h"
#include "game/model/IManager.h"
#include "game/model/requests/BaseAlertRequest.h"
#include "navigation/router/IRouterService.h"

namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::Model::Alerts {

// Opens the game's own alert screens.
class AlertsManager final : public IManager {
 public:
  explicit AlertsManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}
  ~AlertsManager() override { ended.Cancel(); }

  Engine::Task<> Initialize() override { co_return; }

  // At once, also above another alert; but a screen shows one request after the other. Throws for a request
  // that no screen answers.
  void EnqueueAlert(const BaseAlertRequest& request);
  // The first of those that wait whose screen is free. Each screen that closes brings it by itself.
  void ShowNextAlert();
  void RegisterController() { ShowNextAlert(); }
  // Forgets what else that screen would have shown.
  void DropWaiting(const ::Emberfield::Services::Router::RoutKey& screen);
  // As long as somebody keeps the answer, nothing opens.
  [[nodiscard]] std::shared_ptr<void> Hold();

 private:
  struct Alert {
    ::Emberfield::Services::Router::RoutKey screen;
    std::vector<::Emberfield::Services::Router::ArgData> arguments;
    std::function<bool()> isObsolete{};  // none for what always waits
  };
  Alert AlertFor(const BaseAlertRequest& request);
  Engine::Task<> Show(Alert alert);  // ends when the player has closed it

  IGameMediator& gameMediator;
  std::weak_ptr<void> hold;
  Engine::Cancellation ended;   // nobody waits for screens any more
  std::vector<Alert> requests;  // that wait
  std::vector<::Emberfield::Services::Router::RoutKey> occupiedScreens;
};

}  // namespace Quenvale::Emberfield::Model::Alerts
