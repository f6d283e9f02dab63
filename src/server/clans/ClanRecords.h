#pragma once

#include <string>
#include <string_view>

#include "clans/service/clanserver/Clan.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// TagOf is the tag by which players find a clan. FoundClan returns the new clan's id.
std::string TagOf(std::int64_t clanId);
std::string FoundClan(const Request& request, const Clans::ClanEdit& edit);

// The clans as the game reads them, with their places in the tops, but without their members. `which`
// continues the statement after "FROM clans". There, "score" may be null, and the id is "clans.id".
Clans::ClanList FindClans(const Request& request, std::string_view which, Database::Values values);
// Null if there has never been such a clan.
std::shared_ptr<Clans::Clan> FindClan(const Request& request, const std::string& clanId);

// The clan's members and applicants, or only the one with `playerId`.
Clans::ClanUserList UsersOf(const Request& request, const std::string& clanId,
                            const Engine::Json& playerId = {});

}  // namespace Quenvale::HomeServer
