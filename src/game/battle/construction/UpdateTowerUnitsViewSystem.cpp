#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ITowerUnitController.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Heroes get a new look at some levels, and when they evolve.
class UpdateTowerUnitsViewSystem final : public Engine::System {
 public:
  void Run(Engine::World& world) override {
    world.Filter<UpdateView>().Each([&](Engine::Entity entity, UpdateView& request) {
      world.Filter<TowerUnit>().Each([&](Engine::Entity, TowerUnit& unit) {
        if (unit.SlotId != request.SlotId) return;
        unit.Provider->UpdateView(request.Skin, request.SkeletonData, request.MissileViewData);
      });
      world.Remove<UpdateView>(entity);
    });
  }
};

const SystemBuilder updateTowerUnitsViewSystemBuilder = SystemBuilder::For<UpdateTowerUnitsViewSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
