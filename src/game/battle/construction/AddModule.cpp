#include "game/battle/construction/AddModule.h"

#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/SpawnService.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

UpdateModificator ModificatorsOf(const Model::ModuleSaveData& module, const Model::ModuleData& data) {
  UpdateModificator request{.SourceType = ModificatorSourceType::Module, .Id = module.SlotId};
  for (const Model::AbilityData& ability : data.abilitiesData) {
    request.Types.push_back(ability.Type);
    request.Values.push_back(ability.Value);
  }
  return request;
}

}  // namespace

void AddModule(Engine::World& world, Engine::Entity entity, Model::ModuleSaveData& module,
               const ITowerController& tower, const BattleContext& context) {
  const Model::ModuleData& data = context.gameMediator.TowerManager().GetModuleData(module.Id);
  Engine::SceneObject* bone = tower.GetSlotBone(module.SlotId, SlotType::Module);
  world.Add<Module>(entity, {.Data = &module, .Provider = context.spawnService.SpawnModule(module.Id, bone)});
  world.Add<ModuleSlot>(entity);
  world.Add<UpdateStats>(entity, {module.Id, module.Level});
  world.Add<UpdateModificator>(entity, ModificatorsOf(module, data));
  world.Add<AutoAttack>(entity);
}

}  // namespace Quenvale::Emberfield::ECS
