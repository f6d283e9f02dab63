/*
 * Works through the UpdateModificator requests: Apply finds the source's entity with FindSource
 * and writes the values with StoreModificator, then the change is announced and the request
 * removed, so that it is handled once.
 */
#include "application/Log.h"
#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/modificators/FindSource.h"
#include "game/battle/modificators/StoreModificator.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Stores requested modificators on the entities of their sources.
class UpdateModificatorsSystem final : public Engine::System {
 public:
  explicit UpdateModificatorsSystem(const BattleContext& context)
      : towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<UpdateModificator>().Each([&](Engine::Entity entity, UpdateModificator& request) {
      Apply(world, request);
      // Raised after the values are stored, but also when no source was found.
      towerManager.UpdateModificator.Raise();
      // Comes last, because `request` refers to this component.
      world.Remove<UpdateModificator>(entity);
    });
  }

 private:
  void Apply(Engine::World& world, const UpdateModificator& request) {
    const Engine::Entity source = FindSource(world, request);
    if (!source) {
      return Engine::Log::Error("", "no source of modificators: " + Engine::NameOf(request.SourceType) + " " +
                                        std::to_string(request.Id));
    }
    // Types and Values belong together by index, so Values needs at least as many entries as
    // Types. A type that can't be stored is logged, and the others still count.
    for (std::size_t i = 0; i < request.Types.size(); ++i) {
      if (StoreModificator(world, source, request.Types[i], request.Values[i])) continue;
      Engine::Log::Error("", "modificator type not defined! " + Engine::NameOf(request.Types[i]));
    }
  }

  Model::TowerManager& towerManager;
};

const SystemBuilder updateModificatorsSystemBuilder = SystemBuilder::For<UpdateModificatorsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
