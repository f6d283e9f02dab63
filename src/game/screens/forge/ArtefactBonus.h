#pragma once

#include <cstdint>
#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/tower/TowerManager.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Forge {

// How much stronger an artefact makes its hero, as screens show it: "100%" at level 2.
inline std::string ArtefactBonus(const Model::ArtefactData& artefact, float level) {
  constexpr double kValueOfOneLevel = 1.5;
  constexpr double kPercentOfOneLevel = 50;
  const double value = TheGame().ArtefactsManager().GetArtefactValue(level, artefact, 0);
  return Engine::NumberText(value / kValueOfOneLevel * kPercentOfOneLevel) + '%';
}

// The text key of a hero's name, which changes when he evolves.
inline std::string HeroKey(std::int32_t unitSlotId) {
  const auto& tower = TheGame().TowerManager();
  return "Heroes/" + tower.GetUnitData(tower.GetUnit(unitSlotId).Id).viewData.nameKey;
}

}  // namespace Quenvale::Emberfield::UI::Forge
