#pragma once

#include <string>

#include "clans/service/members/ClanUser.h"
#include "clans/service/player/IPlayerProfile.h"

// What the clans' screens write about a player, in the player's language.
namespace Quenvale::Clans::PlayerTexts {

std::string NameOf(const GameServer::IPlayerProfile& profile);      // made from his id if he has no name
std::string TimeText(double seconds);                               // "3 days"
std::string InGameText(const GameServer::IPlayerProfile& profile);  // how long he has been playing
std::string OnlineText(const ClanUser& user);                       // "Away for 3 days"
std::string InClanText(const ClanUser& user);                       // "In the clan for 3 days"
// The change of a player's score in a week, such as "+12"; empty if it is 0, or if he was away all week.
std::string WeeklyScoreText(const GameServer::IPlayerProfile& profile, const ClanUser& user);

}  // namespace Quenvale::Clans::PlayerTexts
