#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// The chance and the factor of critical hits before anything improves them.
class CreateBaseCritSystem final : public Engine::System {
 public:
  explicit CreateBaseCritSystem(const BattleContext& context)
      : data(context.gameMediator.Configuration().GameConfig().Data) {}

  void Init(Engine::World& world) override {
    world.Create(CritChanceModificator{data.BaseTapCritChance}, CritDamageModificator{data.TapCritBonus});
  }

 private:
  const Model::GameData& data;
};

const SystemBuilder createBaseCritSystemBuilder = SystemBuilder::For<CreateBaseCritSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
