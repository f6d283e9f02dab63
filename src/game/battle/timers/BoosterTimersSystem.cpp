#include "entities/World.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Brings running boosters into a new battle, and ends them when their time is over.
class BoosterTimersSystem final : public Engine::System {
 public:
  explicit BoosterTimersSystem(const BattleContext& context)
      : boostersManager(context.gameMediator.BoostersManager()),
        timeManager(context.gameMediator.TimeManager()) {}

  void Init(Engine::World& world) override { boostersManager.SpawnBoostersFromStateToWorld(world); }

  void Run(Engine::World& world) override {
    world.Filter<Booster>().Each([&](Engine::Entity entity, Booster& booster) {
      Model::BoosterSaveData& data = *booster.Data;
      // The speed-up booster runs in real seconds, or it would shorten itself.
      const bool isSpeedUp = data.Type == Model::BoosterType::SpeedUpTime;
      const float elapsed = isSpeedUp ? timeManager.UnscaledDeltaTime() : timeManager.DeltaTime();
      if (const auto seconds = CountDown(data.Time, elapsed)) {
        boostersManager.UpdateBooster({static_cast<std::int32_t>(data.Type), *seconds});
      }
      if (data.Time >= 0) return;

      boostersManager.DestroyBooster(data);
      world.Delete(entity);
      if (isSpeedUp) timeManager.SetTimeFactor(FactorOfOthers(world));
    });
  }

 private:
  // The factor of another speed-up booster that still runs; 1 if there is none.
  static float FactorOfOthers(Engine::World& world) {
    const auto* other = world.Find<BattleTimeFactor>(world.Filter<BattleTimeFactor>().FindFirst());
    return other ? other->Factor : 1;
  }

  Model::BoostersManager& boostersManager;
  Model::TimeManager& timeManager;
};

const SystemBuilder boosterTimersSystemBuilder = SystemBuilder::For<BoosterTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
