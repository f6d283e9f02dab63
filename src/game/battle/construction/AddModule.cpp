#include "game/battle/construction/AddModule.h"

#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/SpawnService.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
void AddModule(Engine::World& world, Engine::Entity entity, Model::ModuleSaveData& module,
               const ITowerController& tower, const BattleContext& context) {
  Engine::SceneObject* bone = tower.GetSlotBone(module.SlotId, SlotType::Module);
  world.Add<Module>(entity, {.Data = &module, .Provider = context.spawnService.SpawnModule(module.Id, bone)});
  world.Add<ModuleSlot>(entity);
  world.Add<UpdateStats>(entity, {module.Id, module.Level});
  world.Add<UpdateModificator>(entity, context.gameMediator.TowerManager().ModificatorsOf(module));
  world.Add<AutoAttack>(entity);
}

}  // namespace Quenvale::Emberfield::ECS
