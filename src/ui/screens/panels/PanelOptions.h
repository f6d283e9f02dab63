#pragma once

#include <memory>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Screens::Panels {

// The message to a panel that opens. Each panel that has to be told something derives its own.
class PanelOptions {
 public:
  virtual ~PanelOptions() = default;
};

using SharedPanelOptions = std::shared_ptr<const PanelOptions>;

// How the player leaves the panel in which he registers. Exactly one of them is called.
class PlayerRegisterPanelOptions final : public PanelOptions {
 public:
  Block<> RegistrationSuccessHandler;
  Block<> RegistrationCancelHandler;
};

}  // namespace Quenvale::GameCore::Features::Screens::Panels
