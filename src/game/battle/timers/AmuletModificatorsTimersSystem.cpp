#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Ends the charges of the amulet's parts.
class AmuletModificatorsTimersSystem final : public Engine::System {
 public:
  explicit AmuletModificatorsTimersSystem(const BattleContext& context)
      : amuletManager(context.gameMediator.AmuletManager()),
        timeManager(context.gameMediator.TimeManager()),
        towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    bool hasEnded = false;
    world.Filter<AmuletModificator>().Each([&](Engine::Entity entity, AmuletModificator& charge) {
      Model::AmuletPartSaveData& part = *charge.Data;
      const auto seconds = CountDown(part.Time, timeManager.DeltaTime());
      if (part.Time < 0) {
        amuletManager.DeactivateAmuletPart(part.Type);
        world.Delete(entity);
        hasEnded = true;
      } else if (seconds) {
        amuletManager.UpdateActivationTimer({static_cast<std::int32_t>(part.Type), *seconds});
      }
    });
    if (hasEnded) towerManager.UpdateModificator.Raise();
  }

 private:
  Model::Amulet::AmuletManager& amuletManager;
  Model::TimeManager& timeManager;
  Model::TowerManager& towerManager;
};

const SystemBuilder amuletModificatorsTimersSystemBuilder =
    SystemBuilder::For<AmuletModificatorsTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
