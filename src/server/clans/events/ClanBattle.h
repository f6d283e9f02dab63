#pragma once

#include "clans/service/members/ClanAnswers.h"
#include "server/Request.h"

// Battles between clans, if "events.json" has any. Whoever is a member at the start takes part, with what he
// gains for his clan until the end.
namespace Quenvale::HomeServer {

// To be called before anything about clans is answered, or a score changes: one may have begun or ended
// meanwhile.
void LetBattleGoOn(const Request& request);
// To be called whenever members of these clans have gained something.
void KeepBattleScores(const Request& request, const Engine::Json& clanIds);
// For a member of a clan.
void TellOfBattle(const Request& request, const std::string& playerId, Clans::PlayerMainInfo& info);

}  // namespace Quenvale::HomeServer
