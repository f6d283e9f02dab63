#pragma once

#include "ui/alerts/ClosableAlertController.h"

namespace Quenvale::GameCore::Features::Alerts {

// The view of a GameAlert. It handles the back key while its object is active.
template <std::derived_from<GameAlert> T>
class GameAlertController : public ClosableAlertController<T> {
 protected:
  void OnEnabled() override { this->SubscribeBackPress(); }
  void OnDisabled() override { this->UnsubscribeBackPress(); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
