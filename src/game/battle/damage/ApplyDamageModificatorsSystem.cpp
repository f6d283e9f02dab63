#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/world/SumOf.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// What the player has gathered makes every hit stronger. All shares are added up before they multiply.
class ApplyDamageModificatorsSystem final : public Engine::System {
 public:
  explicit ApplyDamageModificatorsSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()),
        artefactsManager(context.gameMediator.ArtefactsManager()),
        towerManager(context.gameMediator.TowerManager()),
        data(context.gameMediator.Configuration().GameConfig().Data) {}

  void Run(Engine::World& world) override {
    world.Filter<Damage>().Each([&](Engine::Entity, Damage& damage) {
      if (damage.Source == DamageSourceType::SkillSixth) {
        damage.Amount *= SummonFactor(world);
        return;
      }
      damage.Amount *= 1 + SharesOf(damage, world) + SharesOfAll(world);
      if (damage.Source == DamageSourceType::Tap) damage.Amount += HeroesHelp(world);
      if (damage.IsCharged) {
        damage.Amount *= data.TapChargeMultiplier + SumOf<ChargedTapDamageModificator>(world);
      }
    });
  }

 private:
  // Of the summoned hero, for whom nothing else counts.
  double SummonFactor(Engine::World& world) const {
    return SumFor(world, &SkillDamageModificator::Type, Model::SkillType::Summon6) +
           towerManager.CalculateAbilityValue(Model::SkillType::Summon6, 0);
  }

  // That depend on who hit.
  double SharesOf(const Damage& damage, Engine::World& world) const {
    switch (damage.Source) {
      case DamageSourceType::Tap:
        return SumOf<TapDamageModificator>(world);
      case DamageSourceType::Unit:
        return SumFor(world, &UnitDamageModificator::SlotId, damage.SlotId) +
               artefactsManager.GetArtefactsModificator(damage.SlotId) +
               SumOf<DamageFromUnitsModificator>(world);
      case DamageSourceType::Module:
        return SumOf<DamageFromModulesModificator>(world) +
               SumFor(world, &ModuleDamageModificator::Id, damage.SlotId);
      case DamageSourceType::SkillFirst:
        return SumFor(world, &SkillDamageModificator::Type, Model::SkillType::SuperStrike1);
      default:
        return 0;
    }
  }

  double SharesOfAll(Engine::World& world) const {
    return SumOf<TotalDamageModificator>(world) + (battleManager.IsNowBossWave()
                                                       ? SumOf<DamageToBossesModificator>(world)
                                                       : SumOf<DamageToNotBossesModificator>(world));
  }

  // A share of what all heroes do comes with every tap.
  double HeroesHelp(Engine::World& world) const {
    const float share = SumOf<TapDamageFromUnitsDamageModificator>(world);
    return share == 0 ? 0 : towerManager.CalculateUnitsTotalDamage() * share;
  }

  Model::Battle::BattleManager& battleManager;
  Model::Artefacts::ArtefactsManager& artefactsManager;
  Model::TowerManager& towerManager;
  const Model::GameData& data;
};

const SystemBuilder builder = SystemBuilder::For<ApplyDamageModificatorsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
