#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model {
class TowerManager {
 public:
  double damage = 5;
  std::int32_t TapModuleId() const { return 2; }
  double CalculateTapModuleDamage(std::int32_t, std::int32_t) const { return damage; }
};
}  // namespace Quenvale::Emberfield::Model
