#pragma once

#include "shelf/clanevents/BattleEvent.h"

// What the host's card and page of the clan battle share.
namespace Host {

Quenvale::Clans::BattleEvent& TheBattle();

// Earns score for the player's clan.
void Fight();
void TakeBattleRewards();
bool HasBattleReward();

// Such as "Ends in 08:12".
std::string BattleTimeText();
// "Place 2 of 5"; empty if his clan takes no part.
std::string BattlePlaceText();

}  // namespace Host
