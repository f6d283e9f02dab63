#include <utility>

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class AmuletModificatorsTimersSystem final : public Engine::System {
 public:
  explicit AmuletModificatorsTimersSystem(const BattleContext& context)
      : amuletManager(context.gameMediator.AmuletManager()),
        towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    bool hasEnded = false;
    world.Filter<AmuletModificator>().Each([&](Engine::Entity entity, AmuletModificator& charge) {
      Model::AmuletPartSaveData& part = *charge.Data;
      const auto left = static_cast<float>(amuletManager.TimeLeft(part.Type));
      if (left <= 0) {
        amuletManager.DeactivateAmuletPart(part.Type);
        world.Delete(entity);
        hasEnded = true;
      } else if (std::exchange(part.Time, left) != left) {
        amuletManager.UpdateActivationTimer(
            {static_cast<std::int32_t>(part.Type), static_cast<std::int64_t>(left)});
      }
    });
    if (hasEnded) towerManager.UpdateModificator.Raise();
  }

 private:
  Model::Amulet::AmuletManager& amuletManager;
  Model::TowerManager& towerManager;
};

const SystemBuilder amuletModificatorsTimersSystemBuilder =
    SystemBuilder::For<AmuletModificatorsTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
