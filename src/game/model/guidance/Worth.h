#pragma once

#include "game/model/IGameMediator.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::Model {

struct ShopItem;

// What is worth its price: something new that the player can pay, or levels that change much. One more level
// can be paid nearly always, so that alone calls nobody but a beginner. Badges, rows and advice go by this.
//
// A manager hands over its game, everybody else asks about the one that is being played.
bool IsWorthItsPrice(const TowerUnitSaveData& hero, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const ModuleSaveData& module, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const AbilitySaveData& skill, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const TapModuleSaveData& taps, IGameMediator& game = TheGame());
bool IsWorthItsPrice(const ShopItem& booster, IGameMediator& game = TheGame());

// Whether the booster would change nothing now: no skill rests, or time runs faster already.
bool IsBoosterLost(BoosterType type, IGameMediator& game = TheGame());

// Whether its stage was reached. Nobody can buy it before.
bool IsModuleOpen(const ModuleSaveData& module, IGameMediator& game = TheGame());

// Whether the skill does next to nothing at that level beside what the player has gathered; 0 is the present
// one. Two skills live on the taps' own damage, and the heroes' help can be nearly all that a tap does;
// relics can outdo any level of the sixth.
bool IsSkillLevelLost(SkillType type, std::int32_t level, IGameMediator& game = TheGame());

}  // namespace Quenvale::Emberfield::Model
