#pragma once

#include <cstdint>
#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/tower/TowerManager.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Forge {

// By how much an artefact makes its hero stronger at a level, as screens show it: "50%".
inline std::string ArtefactBonus(const Model::ArtefactData& artefact, float level) {
  constexpr double kValueOfOneLevel = 1.5;
  constexpr double kPercentOfOneLevel = 50;
  const double value = TheGame().ArtefactsManager().GetArtefactValue(level, artefact, 0);
  return Engine::NumberText(value / kValueOfOneLevel * kPercentOfOneLevel) + '%';
}

// The key of the name that the hero of a slot has at present.
inline std::string HeroKey(std::int32_t unitSlotId) {
  const auto& tower = TheGame().TowerManager();
  return "Heroes/" + tower.GetUnitData(tower.GetUnit(unitSlotId).Id).viewData.nameKey;
}

}  // namespace Quenvale::Emberfield::UI::Forge
