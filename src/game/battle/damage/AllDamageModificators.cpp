#include "game/battle/damage/AllDamageModificators.h"

#include "game/battle/components/Damages.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/world/SumOf.h"
#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {

using Model::SkillType;

template <class Modificator>
double AllDamageModificators::Sum() const {
  return world ? SumOf<Modificator>(*world) : 0;
}

template <class Modificator, class Key>
double AllDamageModificators::SumWith(Key Modificator::*member, Key key) const {
  return world ? SumFor(*world, member, key) : 0;
}

// All shares are added up, and don't multiply each other.
double AllDamageModificators::Apply(const Damage& hit, std::int32_t skillLevel) const {
  if (hit.Source == DamageSourceType::SkillSixth) return hit.Amount * SummonFactor(skillLevel);

  double amount = hit.Amount * (1 + SharesOf(hit) + SharesOfAll());
  if (hit.Source == DamageSourceType::Tap) amount += HeroesHelp();
  if (hit.IsCharged) {
    amount *= gameMediator.Configuration().GameConfig().Data.TapChargeMultiplier +
              Sum<ChargedTapDamageModificator>();
  }
  return amount;
}

// For the summoned hero nothing else counts.
double AllDamageModificators::SummonFactor(std::int32_t skillLevel) const {
  return SumWith(&SkillDamageModificator::Type, SkillType::Summon6) +
         gameMediator.TowerManager().CalculateAbilityValue(SkillType::Summon6, skillLevel);
}

double AllDamageModificators::SharesOf(const Damage& hit) const {
  switch (hit.Source) {
    case DamageSourceType::Tap:
      return Sum<TapDamageModificator>();
    case DamageSourceType::Unit:
      return SumWith(&UnitDamageModificator::SlotId, hit.SlotId) +
             gameMediator.ArtefactsManager().GetArtefactsModificator(hit.SlotId) +
             Sum<DamageFromUnitsModificator>();
    case DamageSourceType::Module:
      return Sum<DamageFromModulesModificator>() + SumWith(&ModuleDamageModificator::Id, hit.SlotId);
    case DamageSourceType::SkillFirst:
      return SumWith(&SkillDamageModificator::Type, SkillType::SuperStrike1);
    default:
      return 0;
  }
}

double AllDamageModificators::SharesOfAll() const {
  const double total = Sum<TotalDamageModificator>();
  if (opponent == Opponent::Boss) return total + Sum<DamageToBossesModificator>();
  if (opponent == Opponent::Ordinary) return total + Sum<DamageToNotBossesModificator>();
  return total;
}

// The part of all heroes' damage that is added to every tap.
double AllDamageModificators::HeroesHelp() const {
  const double share = Sum<TapDamageFromUnitsDamageModificator>();
  return share == 0 ? 0 : gameMediator.TowerManager().CalculateUnitsTotalDamage() * share;
}

}  // namespace Quenvale::Emberfield::ECS
