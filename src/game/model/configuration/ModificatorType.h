/*
 * Numbers the kinds of bonus and gives them names. The numbers are written out, so inserting or
 * moving an entry does not shift the others.
 */
#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

// What abilities and relics change in the battle.
enum class ModificatorType : std::int32_t {
  None = 0,
  TapDamage = 1,
  DamageFromUnits = 2,
  DamageFromModules = 3,
  GoldOnline = 4,
  GoldOffline = 5,
  ChargedTapDamage = 6,
  HpBossDecrease = 7,
  HelicopterReward = 8,
  SkillCoolDown = 9,
  CritChance = 10,
  CritDamage = 11,
  DamageToBosses = 12,
  TotalDamage = 13,
  // For modules 1 to 3 the value is 13 plus the module's number, so module 3 has 16.
  Module1Damage = 14,
  Module2Damage = 15,
  Module3Damage = 16,
  DamageToNotBosses = 17,
  // For skills 2 to 6 the duration's value is 16 plus the skill's number, so skill 6 has 22. Skill
  // 1 has no duration entry.
  Skill2Duration = 18,
  Skill3Duration = 19,
  Skill4Duration = 20,
  Skill5Duration = 21,
  Skill6Duration = 22,
  ArtefactForgingChance = 23,
  TapDamageFromUnitDamage = 24,
  Skill1Damage = 25,
  Skill6Damage = 26,
};
// The names are listed separately from the enum, so a new entry has to be added in both places.
ENGINE_NAMES(ModificatorType, None, TapDamage, DamageFromUnits, DamageFromModules, GoldOnline, GoldOffline,
             ChargedTapDamage, HpBossDecrease, HelicopterReward, SkillCoolDown, CritChance, CritDamage,
             DamageToBosses, TotalDamage, Module1Damage, Module2Damage, Module3Damage, DamageToNotBosses,
             Skill2Duration, Skill3Duration, Skill4Duration, Skill5Duration, Skill6Duration,
             ArtefactForgingChance, TapDamageFromUnitDamage, Skill1Damage, Skill6Damage)

}  // namespace Quenvale::Emberfield::Model
