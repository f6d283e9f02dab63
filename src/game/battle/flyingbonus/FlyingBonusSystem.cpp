#include "entities/World.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/flyingbonus/ITutorialEpisode.h"
#include "game/battle/views/IFlyingBonusController.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Sends a bonus from time to time, and calls it back if the player doesn't take it.
class FlyingBonusSystem final : public Engine::System {
 public:
  explicit FlyingBonusSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()), spawnService(context.spawnService) {
    const Model::GameData& data = context.gameMediator.Configuration().GameConfig().Data;
    cooldown = static_cast<float>(data.FlyingBonusCooldown);
    activeTime = static_cast<float>(data.FlyingBonusActiveTime);
  }

  void Init(Engine::World& world) override {
    world.Create(FlyingBonusTimer{.Time = cooldown, .State = State::Cooldown});
  }

  void Run(Engine::World& world) override {
    world.Filter<FlyingBonusTimer>().Each([&](Engine::Entity, FlyingBonusTimer& timer) {
      // The bonus was taken, or never came.
      if (timer.State == State::Active && world.Filter<FlyingBonus>().IsEmpty()) timer.Time = 0;
      timer.Time -= timeManager.DeltaTime();
      if (timer.Time >= 0) return;
      if (timer.State == State::Cooldown) {
        // No new bonus comes before the last one is gone.
        if (!world.Filter<FlyingBonus>().IsEmpty()) {
          timer.Time = cooldown;
          return;
        }
        timer = {activeTime, State::Active};
        SpawnBonus(world);
      } else {
        timer = {cooldown, State::Cooldown};
        world.Filter<FlyingBonus>().Each(
            [](Engine::Entity, FlyingBonus& bonus) { bonus.Provider->FlyToDestroyPoint(); });
      }
    });
  }

 private:
  using State = FlyingBonusTimer::FlyingBonusState;

  void SpawnBonus(Engine::World& world) {
    if (FindTutorialEpisode().value_or(kEpisodeOfBonus) < kEpisodeOfBonus) return;
    world.Create(FlyingBonus{spawnService.SpawnFlyingBonus()});
  }

  Model::TimeManager& timeManager;
  SpawnService& spawnService;
  float cooldown = 0;
  float activeTime = 0;
};

const SystemBuilder flyingBonusSystemBuilder = SystemBuilder::For<FlyingBonusSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
