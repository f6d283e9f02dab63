#pragma once

namespace Quenvale::Emberfield::Model {

// Asks the alerts manager for one of the game's alert screens.
struct BaseAlertRequest {
  virtual ~BaseAlertRequest() = default;
};

}  // namespace Quenvale::Emberfield::Model
