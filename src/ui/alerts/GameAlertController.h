#pragma once

#include "ui/alerts/ClosableAlertController.h"

namespace Quenvale::GameCore::Features::Alerts {

// The view of one of the game's own alerts, as a factory makes it. The back key is its own exactly while it
// is active.
template <std::derived_from<GameAlert> T>
class GameAlertController : public ClosableAlertController<T> {
 protected:
  void OnEnabled() override { this->SubscribeBackPress(); }
  void OnDisabled() override { this->UnsubscribeBackPress(); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
