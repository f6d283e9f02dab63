#pragma once

#include "game/model/IGameMediator.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model {

struct ShopItem;

// Whether the player can pay for something new, or for levels that change much. Gold nearly always pays for
// one more level, so that alone only counts for a beginner. Badges, upgrade rows and advice use this.
//
// Managers pass their own game; all other callers use the default.
bool IsWorthItsPrice(const TowerUnitSaveData& hero, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const ModuleSaveData& module, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const AbilitySaveData& skill, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const TapModuleSaveData& taps, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const ShopItem& booster, IGameMediator& game = TheGame());

// Whether the booster would change nothing now: no skill is cooling down, or time runs faster already.
bool IsBoosterLost(BoosterType type, IGameMediator& game = TheGame());

// Whether the player has reached the stage that opens the module.
bool IsModuleOpen(const ModuleSaveData& module, IGameMediator& game = TheGame());

// Whether that level of the skill would do next to nothing; 0 is the present one. SuperStrike1 and Damage4
// don't multiply what heroes add to a tap, and relics can add far more to Summon6 than a level does.
bool IsSkillLevelLost(SkillType type, std::int32_t level, IGameMediator& game = TheGame());

}  // namespace Quenvale::Emberfield::Model
