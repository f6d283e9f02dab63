/*
 * Brings the effects of the player's relics into the battle. All of its work happens in Init,
 * where the RelicsManager applies each relic to the world.
 */
#include "game/battle/world/SystemBuilder.h"
#include "game/model/relics/RelicsManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class RelicModificatorsSystem final : public Engine::System {
 public:
  explicit RelicModificatorsSystem(const BattleContext& context)
      : relicsManager(context.gameMediator.RelicsManager()) {}

  void Init(Engine::World& world) override {
    for (const Model::RelicSaveData& relic : relicsManager.Relics()) {
      // Relics of level 0 are passed over and have no effect in the battle.
      if (relic.Level != 0) relicsManager.ApplyRelicModificator(relic, world);
    }
  }

 private:
  Model::RelicsManager& relicsManager;
};

const SystemBuilder relicModificatorsSystemBuilder = SystemBuilder::For<RelicModificatorsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
