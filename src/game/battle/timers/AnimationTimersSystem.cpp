#include "entities/World.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Acts when an animation has come far enough: removes dead enemies and open chests, and lets heroes and
// modules shoot.
class AnimationTimersSystem final : public Engine::System {
 public:
  explicit AnimationTimersSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    const float elapsed = timeManager.DeltaTime();
    world.Filter<DeathAnimation>().Each([&](Engine::Entity entity, DeathAnimation& death) {
      death.Time -= elapsed;
      if (death.Time >= 0 || world.Has<Destroy>(entity)) return;
      world.Add<Destroy>(entity);
      world.Remove<DeathAnimation>(entity);
    });

    const auto* enemy = world.Find<Enemy>(world.Filter<Enemy>().FindFirst());
    world.Filter<AttackAnimation>().Each([&](Engine::Entity entity, AttackAnimation& attack) {
      attack.Time -= elapsed;
      if (attack.Time >= 0 || !enemy) return;
      world.Add<AttackRequest>(entity, {.SpawnPoint = attack.SpawnPosition,
                                        .Position = enemy->Provider->TargetPosition(),
                                        .ViewData = attack.ViewData,
                                        .Damage = attack.Damage,
                                        .Source = attack.Source,
                                        .SlotId = attack.SlotId});
      world.Remove<AttackAnimation>(entity);
    });
  }

 private:
  Model::TimeManager& timeManager;
};

const SystemBuilder animationTimersSystemBuilder = SystemBuilder::For<AnimationTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
