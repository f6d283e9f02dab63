#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model {
struct MegaBoostState {
  std::int32_t Boost = 1;
  double RemainTime = 0;
};
class MegaBoostManager {
 public:
  std::vector<std::string> told;
  void SetMegaBoostInactive() { told.push_back("end"); }
  void UpdateTime(std::int64_t t) { told.push_back(std::to_string(t)); }
};
}  // namespace Quenvale::Emberfield::Model
