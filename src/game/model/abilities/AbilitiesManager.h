#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/TimerData.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/SkillType.h"
namespace Quenvale::Emberfield::Model::Abilities {
class AbilitiesManager {
 public:
  AbilitiesManager() = default;
  explicit AbilitiesManager(IGameMediator&) {}
  std::vector<std::string> told;
  void StartCooldown(SkillType) { told.push_back("cooldown"); }
  void EndCooldown(SkillType) { told.push_back("ready"); }
  void ResetCooldowns() { told.push_back("reset"); }
  void DestroySummon() { told.push_back("summon"); }
  void UpdateAbilityTimer(const TimerData& t) { told.push_back(std::to_string(t.Time)); }
};
}  // namespace Quenvale::Emberfield::Model::Abilities
