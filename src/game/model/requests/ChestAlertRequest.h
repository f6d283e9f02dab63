#pragma once

#include "game/model/requests/BaseAlertRequest.h"
#include "game/model/requests/RoutArguments.h"

namespace Quenvale::Emberfield::Model {

// Asks for the panel in which the player takes out what a chest held.
struct ChestAlertRequest final : BaseAlertRequest {
  explicit ChestAlertRequest(ChestRoutArg chest) : Chest(chest) {}

  ChestRoutArg Chest;
};

}  // namespace Quenvale::Emberfield::Model
