#pragma once

#include <memory>

#include "ui/alerts/AlertController.h"

namespace Quenvale::GameCore {

// Makes the views of GameAlerts, and can replace the views of all others.
class IAlertControllerFactory {
 public:
  virtual ~IAlertControllerFactory() = default;
  // The view, with the alert injected; null if the factory has none for it. The view can have any parent: it
  // is moved to the other alerts.
  virtual Engine::Ref<Features::Alerts::AlertController> GetController(
      const std::shared_ptr<Features::Alerts::Alert>& alert) = 0;
};

}  // namespace Quenvale::GameCore
