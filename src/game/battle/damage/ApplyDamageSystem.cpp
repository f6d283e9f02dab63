#include <utility>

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
    world.Filter<Damage>().Each([&](Engine::Entity entity, Damage& arrived) {
      const Damage damage = arrived;
      // First: a hit that can't be shown would else be made stronger and dealt again in the next frame.
      world.Remove<Damage>(entity);
      Deal(damage, world);
    });
  }

 private:
  void Deal(const Damage& damage, Engine::World& world) {
    const double dealt = damage.Amount * damage.MegaBoostModificator;
    // Who is marked has been replaced in this very frame.
    const Engine::Entity enemy = world.Filter<Enemy, Health>().Without<Destroy>().FindFirst();
    const bool isEnemyNew = std::exchange(isNextEnemyNew, !enemy);
    if (enemy) return Hit(world.Get<Enemy>(enemy), *world.Get<Health>(enemy).Data, damage, dealt, isEnemyNew);
    world.Filter<DamageAccumulator>().Each(
        [&](Engine::Entity, DamageAccumulator& accumulator) { accumulator.Amount += dealt; });
  }

  static void Hit(const Enemy& enemy, Model::HealthSaveData& health, const Damage& damage, double dealt,
                  bool isEnemyNew) {
    health.Hp -= dealt;
    enemy.Provider->UpdateHealth(health, damage.Source == DamageSourceType::Tap, isEnemyNew);
    if (damage.IsVisible) {
      enemy.Provider->PlayDamageTextEffect(dealt, damage.IsCritical, damage.IsCharged);
    }
  }

  bool isNextEnemyNew = false;  // the last hit found nobody
};

const SystemBuilder applyDamageSystemBuilder = SystemBuilder::For<ApplyDamageSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
