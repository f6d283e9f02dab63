#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Engine {
class World;
}
namespace Quenvale::Emberfield::Model::Battle {
class BattleManager {
 public:
  Engine::Lifetime lifetime;
  Engine::World* world = nullptr;
  Engine::World* World() const { return world; }
  void SetWorld(Engine::World* w) { world = w; }
};
}  // namespace Quenvale::Emberfield::Model::Battle
