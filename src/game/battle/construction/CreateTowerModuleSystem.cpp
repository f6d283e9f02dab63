#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/construction/AddModule.h"
#include "game/battle/views/IModuleController.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class CreateTowerModuleSystem final : public Engine::System {
 public:
  explicit CreateTowerModuleSystem(const BattleContext& context) : context(context) {}

  void Run(Engine::World& world) override {
    world.Filter<CreateModule>().Each([&](Engine::Entity entity, CreateModule& request) {
      AddModule(world, entity, *request.Module, *request.Provider, context);
      world.Remove<CreateModule>(entity);
    });
    world.Filter<DestroyModule, Module>().Each([&](Engine::Entity entity, DestroyModule&, Module& module) {
      module.Provider->Destroy();
      world.Delete(entity);
    });
  }

 private:
  BattleContext context;
};

const SystemBuilder createTowerModuleSystemBuilder = SystemBuilder::For<CreateTowerModuleSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
