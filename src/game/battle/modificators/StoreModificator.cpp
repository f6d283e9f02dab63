/*
 * Writes the value of a modificator into the matching component on its source's entity.
 * StoreModificator looks the type up in kKinds, which pairs it with a function made for its
 * component, and calls that function. Each of these functions goes through Put, which reuses the
 * component or adds it. A new type therefore needs a row in the table.
 */
#include "game/battle/modificators/StoreModificator.h"

#include <algorithm>

namespace Quenvale::Emberfield::ECS {
namespace {

using Model::SkillType;

template <class Modificator>
Modificator& Put(Engine::World& world, Engine::Entity source, float value) {
  // A component that is already there is overwritten, not added to: storing 1.2 and then 1.5
  // leaves 1.5.
  Modificator* stored = world.Find<Modificator>(source);
  if (!stored) stored = &world.Add<Modificator>(source);
  stored->Value = value;
  return *stored;
}

// Drops the reference that Put returns, so that the signature fits the pointer in Kind.
template <class Modificator>
void Store(Engine::World& world, Engine::Entity source, float value) {
  Put<Modificator>(world, source, value);
}

// The skill is a template parameter, because Kind's pointer leaves no room for another argument.
template <SkillType type>
void StoreDuration(Engine::World& world, Engine::Entity source, float value) {
  Put<SkillDurationModificator>(world, source, value).Type = type;
}

template <SkillType type>
void StoreSkillDamage(Engine::World& world, Engine::Entity source, float value) {
  Put<SkillDamageModificator>(world, source, value).Type = type;
}

// Slots count from 0, so Module1Damage is stored with Id 0.
template <std::int32_t slot>
void StoreModuleDamage(Engine::World& world, Engine::Entity source, float value) {
  Put<ModuleDamageModificator>(world, source, value).Id = slot;
}

struct Kind {
  Model::ModificatorType type;
  void (*store)(Engine::World& world, Engine::Entity source, float value);
};

using enum Model::ModificatorType;

// Each type should stand here once, since the search stops at the first row that matches.
constexpr Kind kKinds[] = {
    {TapDamage, &Store<TapDamageModificator>},
    {DamageFromUnits, &Store<DamageFromUnitsModificator>},
    {DamageFromModules, &Store<DamageFromModulesModificator>},
    {GoldOnline, &Store<OnlineGoldModificator>},
    {GoldOffline, &Store<OfflineGoldModificator>},
    {ChargedTapDamage, &Store<ChargedTapDamageModificator>},
    {HpBossDecrease, &Store<HpBossDecreaseModificator>},
    {HelicopterReward, &Store<FlyingBonussRewardModificator>},
    {SkillCoolDown, &Store<SkillCooldownModificator>},  // of every skill
    {CritChance, &Store<CritChanceModificator>},
    {CritDamage, &Store<CritDamageModificator>},
    {DamageToBosses, &Store<DamageToBossesModificator>},
    {TotalDamage, &Store<TotalDamageModificator>},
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
    {TapDamageFromUnitDamage, &Store<TapDamageFromUnitsDamageModificator>},
    {Skill1Damage, &StoreSkillDamage<SkillType::SuperStrike1>},
    {Skill6Damage, &StoreSkillDamage<SkillType::Summon6>},
};

}  // namespace

bool StoreModificator(Engine::World& world, Engine::Entity source, Model::ModificatorType type, float value) {
  // Compares the `type` of each row. Without a match the result is the end of the table, which
  // must not be dereferenced, and the world stays unchanged.
  const Kind* kind = std::ranges::find(kKinds, type, &Kind::type);
  if (kind == std::end(kKinds)) return false;
  kind->store(world, source, value);
  return true;
}

}  // namespace Quenvale::Emberfield::ECS
