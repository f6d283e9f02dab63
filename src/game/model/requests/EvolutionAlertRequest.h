#pragma once

#include "game/model/requests/BaseAlertRequest.h"
#include "game/model/requests/RoutArguments.h"

namespace Quenvale::Emberfield::Model {

// Asks for the alert in which the player chooses how a hero evolves.
struct EvolutionAlertRequest final : BaseAlertRequest {
  EvolutionAlertRequest(std::int32_t slotId, const Model::UnitData& currentUnitData)
      : SlotId(slotId), UnitData(currentUnitData) {}

  std::int32_t SlotId;
  const Model::UnitData& UnitData;  // owned by the settings
};

}  // namespace Quenvale::Emberfield::Model
