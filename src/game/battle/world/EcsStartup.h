#pragma once

#include <memory>

#include "entities/SystemGroup.h"
#include "entities/World.h"
#include "events/Event.h"
#include "game/battle/world/ServiceContainer.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model::Battle {
class BattleManager;
}

namespace Quenvale::Emberfield::ECS {

// Runs the battle of its scene: builds the world with its rules when the scene starts, and lets every rule
// act once a frame.
class EcsStartup final : public Engine::Component {
 public:
  // Raised each time a battle world stands. The game's managers then put back into it what still runs.
  static Engine::Event<>& Initialized();
  static void ResetStatic();  // nobody hears of the next ones who does not ask again

 protected:
  void OnStart() override;
  void OnDestroyed() override;

 private:
  void OnFrame() override;
  void OnLateFrame() override;

  std::unique_ptr<ServiceContainer> InitServices();

  std::unique_ptr<Engine::World> world;
  std::unique_ptr<ServiceContainer> services;
  std::unique_ptr<Engine::SystemGroup> systems;
  std::unique_ptr<Engine::SystemGroup> lateSystems;  // for rules that follow the views; there are none yet
  Engine::Ref<Model::Battle::BattleManager> battleManager;
};

}  // namespace Quenvale::Emberfield::ECS
