#pragma once

#include <memory>

#include "ui/alerts/AlertController.h"

namespace Quenvale::GameCore {

// Makes the views of the game's own alerts, and can replace those of all others.
class IAlertControllerFactory {
 public:
  virtual ~IAlertControllerFactory() = default;
  // Gives the view with its alert injected, wherever it stands: it is moved to the other alerts. None for an
  // alert that is not the factory's.
  virtual Engine::Ref<Features::Alerts::AlertController> GetController(
      const std::shared_ptr<Features::Alerts::Alert>& alert) = 0;
};

}  // namespace Quenvale::GameCore
