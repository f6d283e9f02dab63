/*
 * Removes the enemies and flying bonuses that carry the Destroy mark: the view is told to destroy
 * itself, then the entity is deleted.
 */
#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/IFlyingBonusController.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

template <class Component>
void DestroyMarked(Engine::World& world) {
  world.Filter<Destroy, Component>().Each([&](Engine::Entity entity, Destroy&, Component& marked) {
    // The view goes first, because its provider is a component of the entity that is deleted next.
    // Without a view the entity is deleted all the same.
    if (auto* view = marked.Provider.Find()) view->Destroy();
    world.Delete(entity);
  });
}

class DestroySystem final : public Engine::System {
  void Run(Engine::World& world) override {
    DestroyMarked<Enemy>(world);
    DestroyMarked<FlyingBonus>(world);
  }
};

const SystemBuilder destroySystemBuilder = SystemBuilder::For<DestroySystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
