#pragma once

#include <string>
#include <string_view>

#include "clans/service/clanserver/Clan.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// Founds a clan whose administrator the player becomes. Its tag follows from its id.
std::string TagOf(std::int64_t clanId);
std::string FoundClan(const Request& request, const Clans::ClanEdit& edit);

// The clans as the game reads them, with their places in the tops, but without their members. What follows
// "FROM clans" may name "score", which is null without any, and has to call the id "clans.id".
Clans::ClanList FindClans(const Request& request, std::string_view which, Database::Values values);
// Null if it has never been.
std::shared_ptr<Clans::Clan> FindClan(const Request& request, const std::string& clanId);

// Who is in it and who asks to be, or the one of them with this id.
Clans::ClanUserList UsersOf(const Request& request, const std::string& clanId,
                            const Engine::Json& playerId = {});

}  // namespace Quenvale::HomeServer
