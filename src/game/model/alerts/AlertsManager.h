#pragma once

#include "game/model/IManager.h"
#include "game/model/requests/BaseAlertRequest.h"

namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::Model::Alerts {

// Opens the game's own alert screens.
class AlertsManager final : public IManager {
 public:
  explicit AlertsManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Task<> Initialize() override { co_return; }

  // At once, also above another alert. Throws for a request that no screen answers.
  void EnqueueAlert(const BaseAlertRequest& request);

 private:
  IGameMediator& gameMediator;
};

}  // namespace Quenvale::Emberfield::Model::Alerts
