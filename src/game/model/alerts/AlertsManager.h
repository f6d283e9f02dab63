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

  // Opens the request's screen, even above another alert. If that screen is already open, the request waits.
  // Throws if there is no screen for the request.
  void EnqueueAlert(const BaseAlertRequest& request);
  // Shows the first waiting request whose screen is free. Also happens by itself when an alert closes.
  void ShowNextAlert();
  void RegisterController() { ShowNextAlert(); }
  // Drops the requests that wait for this screen.
  void DropWaiting(const ::Emberfield::Services::Router::RoutKey& screen);
  // No alert opens as long as somebody keeps the returned pointer.
  [[nodiscard]] std::shared_ptr<void> Hold();

 private:
  struct Alert {
    ::Emberfield::Services::Router::RoutKey screen;
    std::vector<::Emberfield::Services::Router::ArgData> arguments;
    std::function<bool()> isObsolete{};  // empty if the alert never becomes obsolete
  };
  Alert AlertFor(const BaseAlertRequest& request);
  Engine::Task<> Show(Alert alert);  // ends when the alert is closed

  IGameMediator& gameMediator;
  std::weak_ptr<void> hold;
  Engine::Cancellation ended;   // ends Show when this manager is destroyed
  std::vector<Alert> requests;  // waiting for their screens
  std::vector<::Emberfield::Services::Router::RoutKey> occupiedScreens;
};

}  // namespace Quenvale::Emberfield::Model::Alerts
