#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/damage/AllDamageModificators.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class ApplyDamageModificatorsSystem final : public Engine::System {
 public:
  explicit ApplyDamageModificatorsSystem(const BattleContext& context)
      : gameMediator(context.gameMediator), battleManager(context.gameMediator.BattleManager()) {}

  void Run(Engine::World& world) override {
    const Opponent opponent = battleManager.IsNowBossWave() ? Opponent::Boss : Opponent::Ordinary;
    const AllDamageModificators modificators(gameMediator, &world, opponent);
    world.Filter<Damage>().Each(
        [&](Engine::Entity, Damage& damage) { damage.Amount = modificators.Apply(damage); });
  }

 private:
  Model::IGameMediator& gameMediator;
  Model::Battle::BattleManager& battleManager;
};

const SystemBuilder applyDamageModificatorsSystemBuilder =
    SystemBuilder::For<ApplyDamageModificatorsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
