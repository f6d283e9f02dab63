#include "game/battle/modificators/StoreModificator.h"

#include <algorithm>

#include "game/battle/world/SumOf.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Model::SkillType;

template <class Modificator>
Modificator& Put(Engine::World& world, Engine::Entity source, float value) {
  Modificator* stored = world.Find<Modificator>(source);
  if (!stored) stored = &world.Add<Modificator>(source);
  stored->Value = value;
  return *stored;
}

template <class Modificator>
void Store(Engine::World& world, Engine::Entity source, float value, AllDamageModificators&) {
  Put<Modificator>(world, source, value);
}

template <auto Sum>
void StoreAndSum(Engine::World& world, Engine::Entity source, float value, AllDamageModificators& sums) {
  using Modificator = std::remove_reference_t<decltype(sums.*Sum)>;
  Put<Modificator>(world, source, value);
  (sums.*Sum).Value = SumOf<Modificator>(world);
}

template <SkillType type>
void StoreDuration(Engine::World& world, Engine::Entity source, float value, AllDamageModificators&) {
  Put<SkillDurationModificator>(world, source, value).Type = type;
}

template <SkillType type>
void StoreSkillDamage(Engine::World& world, Engine::Entity source, float value, AllDamageModificators& sums) {
  Put<SkillDamageModificator>(world, source, value).Type = type;
  for (SkillDamageModificator& sum : sums.skillDamageModificator) {
    sum.Value = SumFor(world, &SkillDamageModificator::Type, sum.Type);
  }
}

template <std::int32_t slot>
void StoreModuleDamage(Engine::World& world, Engine::Entity source, float value,
                       AllDamageModificators& sums) {
  Put<ModuleDamageModificator>(world, source, value).Id = slot;
  for (ModuleDamageModificator& sum : sums.moduleDamageModificator) {
    sum.Value = SumFor(world, &ModuleDamageModificator::Id, sum.Id - 1);  // the sums go by the module's id
  }
}

struct Kind {
  Model::ModificatorType type;
  void (*store)(Engine::World& world, Engine::Entity source, float value, AllDamageModificators& sums);
};

using enum Model::ModificatorType;

constexpr Kind kKinds[] = {
    {TapDamage, &StoreAndSum<&AllDamageModificators::tapDamageModificator>},
    {DamageFromUnits, &StoreAndSum<&AllDamageModificators::damageFromUnitsModificator>},
    {DamageFromModules, &StoreAndSum<&AllDamageModificators::damageFromModulesModificator>},
    {GoldOnline, &Store<OnlineGoldModificator>},
    {GoldOffline, &Store<OfflineGoldModificator>},
    {ChargedTapDamage, &Store<ChargedTapDamageModificator>},
    {HpBossDecrease, &Store<HpBossDecreaseModificator>},
    {HelicopterReward, &Store<FlyingBonussRewardModificator>},
    {SkillCoolDown, &Store<SkillCooldownModificator>},  // of every skill
    {CritChance, &Store<CritChanceModificator>},
    {CritDamage, &Store<CritDamageModificator>},
    {DamageToBosses, &Store<DamageToBossesModificator>},
    {TotalDamage, &StoreAndSum<&AllDamageModificators::totalDamageModificator>},
    {Module1Damage, &StoreModuleDamage<0>},
    {Module2Damage, &StoreModuleDamage<1>},
    {Module3Damage, &StoreModuleDamage<2>},
    {DamageToNotBosses, &Store<DamageToNotBossesModificator>},
    {Skill2Duration, &StoreDuration<SkillType::DeathStrike2>},
    {Skill3Duration, &StoreDuration<SkillType::WarCry3>},
    {Skill4Duration, &StoreDuration<SkillType::Damage4>},
    {Skill5Duration, &StoreDuration<SkillType::Midas5>},
    {Skill6Duration, &StoreDuration<SkillType::Summon6>},
    {ArtefactForgingChance, &Store<ArtefactForgingChanceModificator>},
    {TapDamageFromUnitDamage, &StoreAndSum<&AllDamageModificators::tapDamageFromUnitsDamageModificator>},
    {Skill1Damage, &StoreSkillDamage<SkillType::SuperStrike1>},
    {Skill6Damage, &StoreSkillDamage<SkillType::Summon6>},
};

}  // namespace

bool StoreModificator(Engine::World& world, Engine::Entity source, Model::ModificatorType type, float value,
                      AllDamageModificators& sums) {
  const Kind* kind = std::ranges::find(kKinds, type, &Kind::type);
  if (kind == std::end(kKinds)) return false;
  kind->store(world, source, value, sums);
  return true;
}

}  // namespace Quenvale::Emberfield::ECS
