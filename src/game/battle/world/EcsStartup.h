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

// Runs the battle of its scene: creates the world and its systems, and runs every system once a frame.
class EcsStartup final : public Engine::Component {
 public:
  // Raised when a new battle's world is ready. Managers then add the effects and timers that still run.
  static Engine::Event<>& Initialized();
  static void ResetStatic();  // removes all listeners of Initialized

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
  std::unique_ptr<Engine::SystemGroup> lateSystems;  // for systems after the views; there are none yet
  Engine::Ref<Model::Battle::BattleManager> battleManager;
};

}  // namespace Quenvale::Emberfield::ECS
