#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/TimerData.h"
#include "game/model/configuration/Configuration.h"
namespace Quenvale::Emberfield::Model {
enum class AmuletPartType : std::int32_t { Green = 1 };
struct AmuletPartSaveData {
  AmuletPartType Type{};
  float Time = 0;
};
}  // namespace Quenvale::Emberfield::Model
namespace Quenvale::Emberfield::Model::Amulet {
class AmuletManager {
 public:
  std::vector<std::string> told;
  void DeactivateAmuletPart(AmuletPartType) { told.push_back("end"); }
  void UpdateActivationTimer(const TimerData& t) { told.push_back(std::to_string(t.Time)); }
};
}  // namespace Quenvale::Emberfield::Model::Amulet
