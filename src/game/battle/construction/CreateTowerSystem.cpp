#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/construction/AddModule.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Builds the tower as the player left it. Its heroes come in the first frame.
class CreateTowerSystem final : public Engine::System {
 public:
  explicit CreateTowerSystem(const BattleContext& context) : context(context) {}

  void Init(Engine::World& world) override {
    ITowerController& tower = context.spawnService.SpawnTower();
    world.Create(Tower{tower});

    Model::TowerManager& manager = context.gameMediator.TowerManager();
    const Model::TapModuleSaveData& tapModule = manager.GetTapModule();
    Engine::SceneObject* bone = tower.GetSlotBone(tapModule.SlotId, SlotType::Module);
    world.Create(TapModuleSlot{},
                 TapModule{.Provider = context.spawnService.SpawnTapModule(tapModule.Id, bone)});

    for (Model::ModuleSaveData& module : manager.Modules()) {
      if (module.Active) AddModule(world, world.Create(ModuleSlot{}), module, tower, context);
    }
    for (Model::TowerUnitSaveData& unit : manager.Units()) {
      const Engine::Entity slot = world.Create(TowerUnitSlot{});
      if (unit.Level > 0) world.Add<CreateUnit>(slot, {tower, &unit});
    }
  }

 private:
  BattleContext context;
};

const SystemBuilder createTowerSystemBuilder = SystemBuilder::For<CreateTowerSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
