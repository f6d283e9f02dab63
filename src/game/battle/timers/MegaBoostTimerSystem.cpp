#include "entities/World.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class MegaBoostTimerSystem final : public Engine::System {
 public:
  explicit MegaBoostTimerSystem(const BattleContext& context)
      : megaBoostManager(context.gameMediator.MegaBoostManager()),
        timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<MegaBoost>().Each([&](Engine::Entity entity, MegaBoost& megaBoost) {
      double& remainTime = megaBoost.Data->RemainTime;
      if (const auto seconds = CountDown<double>(remainTime, timeManager.DeltaTime())) {
        megaBoostManager.UpdateTime(*seconds);
      }
      if (remainTime > 0) return;
      megaBoostManager.SetMegaBoostInactive();
      world.Delete(entity);
    });
  }

 private:
  Model::MegaBoostManager& megaBoostManager;
  Model::TimeManager& timeManager;
};

const SystemBuilder megaBoostTimerSystemBuilder = SystemBuilder::For<MegaBoostTimerSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
