#pragma once

#include <string>

#include "server/Request.h"

// Who plays alone still finds clans to join, tops to climb and somebody to talk to:
// assets/server/residents.json peoples the database. Without that file nobody is made up. On a server without
// residents (Setup.h), those who are there leave.
//
// Whatever residents do follows from the database and the time, and is worked out when somebody asks. So it
// is the same however often he does.
namespace Quenvale::HomeServer {

// To be called before anything about clans, tops or chats is answered.
void LetResidentsLive(const Request& request);
// To be called before the places of yesterday are kept.
void LetResidentsBeginDay(const Request& request);
// What he has at that time, by his record among the residents.
double ScoreOfResident(const Engine::Json& resident, std::int64_t time);
// What residents have said in their clan before any player came there. It is written nowhere, since nobody
// could read it; 0 once somebody can.
std::int64_t CountUnheardLines(const Request& request, const std::string& clanId);
// Enters the badges that a resident has come to by his last visit in what others see of him. Players have
// sent theirs.
void WearBadgesOfResident(const Request& request, const std::string& playerId, Engine::Json& data);
// A resident who is called comes at once.
void CallResident(const Request& request, const std::string& playerId);

}  // namespace Quenvale::HomeServer
