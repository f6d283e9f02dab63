#pragma once
#include <memory>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/requests/BaseAlertRequest.h"
namespace Quenvale::Emberfield::Model::Alerts {
class AlertsManager {
 public:
  explicit AlertsManager(IGameMediator&) {}
  std::vector<std::unique_ptr<BaseAlertRequest>> requests;
  void EnqueueAlert(std::unique_ptr<BaseAlertRequest> request) { requests.push_back(std::move(request)); }
};
}  // namespace Quenvale::Emberfield::Model::Alerts
