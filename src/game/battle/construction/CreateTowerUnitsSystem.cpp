#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ITowerController.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Puts heroes on the tower, and removes the summoned one again.
class CreateTowerUnitsSystem final : public Engine::System {
 public:
  explicit CreateTowerUnitsSystem(const BattleContext& context)
      : towerManager(context.gameMediator.TowerManager()), spawnService(context.spawnService) {}

  void Run(Engine::World& world) override {
    world.Filter<CreateUnit>().Each([&](Engine::Entity entity, CreateUnit& request) {
      AddUnit(world, entity, *request.Unit, *request.TowerProvider);
      world.Remove<CreateUnit>(entity);
    });
    world.Filter<DestroyUnit, TowerUnit>().Each([&](Engine::Entity entity, DestroyUnit&, TowerUnit& unit) {
      unit.Provider->Destroy();
      world.Delete(entity);
    });
  }

 private:
  void AddUnit(Engine::World& world, Engine::Entity entity, Model::TowerUnitSaveData& unit,
               const ITowerController& tower) {
    Engine::SceneObject* bone = tower.GetSlotBone(unit.SlotId, SlotType::Unit);
    world.Add<TowerUnit>(entity, {.SlotId = unit.SlotId, .Provider = spawnService.SpawnUnit(unit, bone)});
    world.Add<UpdateStats>(entity, {unit.Id, unit.Level});
    world.Add<UpdateModificator>(entity, towerManager.ModificatorsOf(unit));
    world.Add<AutoAttack>(entity);
    // Heroes from before this battle have a TowerUnitSlot, and may still have to evolve. TowerManager::Place
    // checks new heroes.
    if (world.Has<TowerUnitSlot>(entity)) towerManager.TryEvolveUnit(unit);
  }

  Model::TowerManager& towerManager;
  SpawnService& spawnService;
};

const SystemBuilder createTowerUnitsSystemBuilder = SystemBuilder::For<CreateTowerUnitsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
