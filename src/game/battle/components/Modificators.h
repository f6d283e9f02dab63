#pragma once

#include <cstdint>
#include <vector>

#include "data/Names.h"
#include "game/model/configuration/ModificatorType.h"
#include "game/model/configuration/SkillType.h"

namespace Quenvale::Emberfield::Model {
struct AmuletPartSaveData;
struct RelicSaveData;
}  // namespace Quenvale::Emberfield::Model

// Modificators change the battle's numbers. Each one is on the entity of its source, such as a hero or a
// relic, and goes with it. SumOf and ValuesOf collect them.
namespace Quenvale::Emberfield::ECS {

// What UpdateModificator::Id means if it isn't the id of the source.
enum class ModificatorSourceType : std::int32_t {
  Hero = 1,    // the hero's slot
  Module = 2,  // the module's slot
  Amulet = 3,  // the part's type
  Relic = 4,
  Skill = 5,    // the skill's type
  Booster = 6,  // the booster's type
  Artefact = 7,
};
ENGINE_NAMES(ModificatorSourceType, Hero, Module, Amulet, Relic, Skill, Booster, Artefact)

// Asks to set modificators of one source. Values[i] belongs to Types[i].
struct UpdateModificator {
  ModificatorSourceType SourceType{};
  std::int32_t Id = 0;
  std::vector<Model::ModificatorType> Types;
  std::vector<float> Values;
};

// Added shares, down to TowerUnitsDamageModificator: 0.5 adds 50 % of the original damage.
struct TapDamageModificator {
  float Value = 0;
};
struct ChargedTapDamageModificator {
  float Value = 0;
};
struct TapDamageFromUnitsDamageModificator {
  float Value = 0;  // the share of all heroes' damage that a tap deals too
};
struct DamageFromUnitsModificator {
  float Value = 0;
};
struct DamageFromModulesModificator {
  float Value = 0;
};
struct DamageToBossesModificator {
  float Value = 0;
};
struct DamageToNotBossesModificator {
  float Value = 0;
};
struct TotalDamageModificator {
  double Value = 0;
};
struct UnitDamageModificator {
  std::int32_t SlotId = 0;
  float Value = 0;
};
struct ModuleDamageModificator {
  std::int32_t Id = 0;  // the module's slot, 0 to 2
  float Value = 0;
};
struct SkillDamageModificator {
  float Value = 0;
  Model::SkillType Type{};
};
struct TapModuleDamageMultiplier {
  double Value = 0;  // from the fourth skill
};
struct TowerUnitsDamageModificator {
  double Value = 0;  // from the third skill
};

struct AttackSpeedModificator {
  double Value = 0;  // an added share
};
struct CritChanceModificator {
  double Value = 0;  // an added probability
};
struct CritDamageModificator {
  double Value = 0;  // the sum of all is the factor of a critical hit
};

// Factors.
struct OnlineGoldModificator {
  float Value = 0;
};
struct OfflineGoldModificator {
  float Value = 0;
};
struct FlyingBonussRewardModificator {
  float Value = 0;
};

struct HpBossDecreaseModificator {
  float Value = 0;  // the share by which a boss's health is reduced
};
struct ArtefactForgingChanceModificator {
  float Value = 0;  // an added probability
};

struct SkillCooldownModificator {
  float Value = 0;               // percent by which the cooldown runs faster
  Model::SkillType SkillType{};  // None: of every skill
};
struct SkillDurationModificator {
  float Value = 0;  // an added share
  Model::SkillType Type{};
};

// The entity of a relic.
struct RelicModificator {
  std::int32_t Id = 0;
};
struct UpdateRelicModificator {
  const Model::RelicSaveData* Data = nullptr;
};
struct ArtefactModificator {};

// Marks the entity of an active amulet part. Data belongs to the AmuletManager, and stays valid.
struct AmuletModificator {
  Model::AmuletPartSaveData* Data = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
