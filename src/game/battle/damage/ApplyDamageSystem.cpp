#include <utility>

#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/saving/EnemySaveData.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// While there is no enemy, damage is kept for the next one.
class ApplyDamageSystem final : public Engine::System {
 public:
  void Init(Engine::World& world) override { world.Create(DamageAccumulator{}); }

  void Run(Engine::World& world) override {
    world.Filter<Damage>().Each([&](Engine::Entity entity, Damage& arrived) {
      const Damage damage = arrived;
      // Removed first: if Deal throws, the next frame would otherwise strengthen and deal the hit again.
      world.Remove<Damage>(entity);
      Deal(damage, world);
    });
  }

 private:
  void Deal(const Damage& damage, Engine::World& world) {
    const double dealt = damage.Amount * damage.MegaBoostModificator;
    // An enemy marked with Destroy has been replaced in this frame.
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
