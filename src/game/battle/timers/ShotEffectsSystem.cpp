#include "entities/World.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/IModuleController.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Fire and smoke at the muzzle of a module that shoots.
class ShotEffectsSystem final : public Engine::System {
 public:
  void Run(Engine::World& world) override {
    world.Filter<AttackRequest, Module>().Each([](Engine::Entity, AttackRequest& request, Module& module) {
      module.Provider->PlayShotEffects(request.Position);
    });
  }
};

const SystemBuilder shotEffectsSystemBuilder = SystemBuilder::For<ShotEffectsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
