#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/saving/EnemySaveData.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Hits take health from the enemy, or are kept for the next one while there is none.
class ApplyDamageSystem final : public Engine::System {
 public:
  void Init(Engine::World& world) override { world.Create(DamageAccumulator{}); }

  void Run(Engine::World& world) override {
    world.Filter<Damage>().Each([&](Engine::Entity entity, Damage& damage) {
      const double dealt = damage.Amount * damage.MegaBoostModificator;
      const Engine::Entity enemy = world.Filter<Enemy, Health>().FindFirst();
      if (enemy) {
        Hit(world.Get<Enemy>(enemy), *world.Get<Health>(enemy).Data, damage, dealt);
      } else {
        world.Filter<DamageAccumulator>().Each(
            [&](Engine::Entity, DamageAccumulator& accumulator) { accumulator.Amount += dealt; });
      }
      isNextEnemyNew = !enemy;
      world.Remove<Damage>(entity);
    });
  }

 private:
  void Hit(const Enemy& enemy, Model::HealthSaveData& health, const Damage& damage, double dealt) {
    health.Hp -= dealt;
    enemy.Provider->UpdateHealth(health, damage.Source == DamageSourceType::Tap, isNextEnemyNew);
    if (damage.IsVisible) {
      enemy.Provider->PlayDamageTextEffect(dealt, damage.IsCritical, damage.IsCharged);
    }
  }

  bool isNextEnemyNew = false;  // the last hit found nobody
};

const SystemBuilder builder = SystemBuilder::For<ApplyDamageSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
