#pragma once

#include <memory>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Screens::Panels {

// Each panel that needs options derives its own class.
class PanelOptions {
 public:
  virtual ~PanelOptions() = default;
};

using SharedPanelOptions = std::shared_ptr<const PanelOptions>;

// Exactly one of the handlers is called when the player leaves the panel in which he registers.
class PlayerRegisterPanelOptions final : public PanelOptions {
 public:
  Block<> RegistrationSuccessHandler;
  Block<> RegistrationCancelHandler;
};

}  // namespace Quenvale::GameCore::Features::Screens::Panels
