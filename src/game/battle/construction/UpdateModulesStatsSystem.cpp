#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class UpdateModulesStatsSystem final : public Engine::System {
 public:
  explicit UpdateModulesStatsSystem(const BattleContext& context)
      : towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<UpdateStats, Module>().Each(
        [&](Engine::Entity entity, UpdateStats& request, Module& module) {
          const Model::ModuleData& data = towerManager.GetModuleData(request.Id);
          module.Stats = {data.GetModuleAttack(request.Level), data.attackCooldown};
          world.Remove<UpdateStats>(entity);
        });
  }

 private:
  Model::TowerManager& towerManager;
};

const SystemBuilder updateModulesStatsSystemBuilder = SystemBuilder::For<UpdateModulesStatsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
