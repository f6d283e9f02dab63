#pragma once

#include "clans/service/members/ClanAnswers.h"
#include "server/Request.h"

// Battles between clans, if "events.json" has any. All who are members of a fighting clan at the start take
// part: what they gain until the end counts for that clan.
namespace Quenvale::HomeServer {

// Begins and ends battles when it is time. Call it before a command about clans is answered, and before a
// score changes.
void LetBattleGoOn(const Request& request);
// To be called whenever members of these clans have gained something.
void KeepBattleScores(const Request& request, const Engine::Json& clanIds);
// Tells a clan's member when the next battle begins, and whether he is in one.
void TellOfBattle(const Request& request, const std::string& playerId, Clans::PlayerMainInfo& info);

}  // namespace Quenvale::HomeServer
