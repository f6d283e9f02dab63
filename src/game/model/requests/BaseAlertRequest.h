#pragma once

#include <cstdint>

namespace Quenvale::Emberfield::Model {

enum class AlertType : std::int32_t { Evolution = 1 };

// Asks the alerts manager for one of the game's alert screens.
struct BaseAlertRequest {
  virtual ~BaseAlertRequest() = default;
};

}  // namespace Quenvale::Emberfield::Model
