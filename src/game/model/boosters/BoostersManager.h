#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/TimerData.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/configuration/Configuration.h"
namespace Engine {
class World;
}
namespace Quenvale::Emberfield::Model {
struct BoosterSaveData {
  BoosterType Type{};
  float Time = 0;
};
class BoostersManager {
 public:
  std::vector<std::string> told;
  void SpawnBoostersFromStateToWorld(Engine::World&) {}
  void DestroyBooster(const BoosterSaveData&) { told.push_back("end"); }
  void UpdateBooster(const TimerData& t) { told.push_back(std::to_string(t.Time)); }
};
}  // namespace Quenvale::Emberfield::Model
