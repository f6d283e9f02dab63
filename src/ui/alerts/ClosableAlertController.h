#pragma once

#include <concepts>

#include "ui/alerts/AlertController.h"

namespace Quenvale::GameCore::Features::Alerts {

// The view of one type of alert.
template <std::derived_from<Alert> T>
class ClosableAlertController : public AlertController {
 public:
  using ShownAlert = T;
  bool CanProcessAlert(const Alert& candidate) const override {
    return dynamic_cast<const T*>(&candidate) != nullptr;
  }

 protected:
  // Null once it was returned to the queue.
  std::shared_ptr<T> GetAlert() const { return std::static_pointer_cast<T>(BoundAlert()); }
};

}  // namespace Quenvale::GameCore::Features::Alerts
