#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Ends the charges of the amulet's parts.
class AmuletModificatorsTimersSystem final : public Engine::System {
 public:
  explicit AmuletModificatorsTimersSystem(const BattleContext& context)
      : amuletManager(context.gameMediator.AmuletManager()),
        timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<AmuletModificator>().Each([&](Engine::Entity entity, AmuletModificator& charge) {
      Model::AmuletPartSaveData& part = *charge.Data;
      const auto seconds = CountDown(part.Time, timeManager.DeltaTime());
      if (part.Time < 0) {
        amuletManager.DeactivateAmuletPart(part.Type);
        world.Delete(entity);
      } else if (seconds) {
        amuletManager.UpdateActivationTimer({static_cast<std::int32_t>(part.Type), *seconds});
      }
    });
  }

 private:
  Model::Amulet::AmuletManager& amuletManager;
  Model::TimeManager& timeManager;
};

const SystemBuilder builder = SystemBuilder::For<AmuletModificatorsTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
