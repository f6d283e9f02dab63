#pragma once

#include "shelf/clanevents/BattleEvent.h"

// What the host's card and page of the clan battle share.
namespace Host {

Quenvale::Clans::BattleEvent& TheBattle();

// The player gains something for his clan.
void Fight();
// All that the battle has for him, into the wallet.
void TakeBattleRewards();
bool HasBattleReward();

// "Ends in 08:12", or how it stands otherwise.
std::string BattleTimeText();
// "Place 2 of 5"; empty if his clan takes no part.
std::string BattlePlaceText();

}  // namespace Host
