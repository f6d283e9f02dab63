// The clans' server as far as one player needs it, until the real one stands at this path.

#include "clans/service/clanserver/ClanCommands.h"
#include "clans/service/clanserver/MemberCommands.h"
#include "server/Module.h"
#include "server/Request.h"
#include "server/SharedCommand.h"

namespace Quenvale::HomeServer {
namespace {

namespace Commands = Clans::Commands;
using namespace Clans;

constexpr const char* kStandInTables = R"(
  CREATE TABLE IF NOT EXISTS test_members (player_id TEXT PRIMARY KEY, clan_id TEXT, role INTEGER);
)";

ClanUserAnswer Standing(const std::string& playerId, const Request& request) {
  const Engine::Json member =
      request.database.Row("SELECT * FROM test_members WHERE player_id = ?", {playerId});
  if (member.IsMissing()) return {.Status = UserStatus::NoClan};
  const auto role = static_cast<ClanRole>(member["role"].ToInt());
  return {.User = {.Id = playerId, .ClanId = member["clan_id"].ToString(), .Role = role}};
}

bool Enter(const std::string& playerId, const std::string& clanId, ClanRole role, const Request& request) {
  if (Standing(playerId, request).Status == UserStatus::InClan) return false;
  request.database.Rows("INSERT INTO test_members VALUES (?, ?, ?)",
                        {playerId, clanId, static_cast<int>(role)});
  return true;
}

std::shared_ptr<Clan> ViewClan(const Commands::GetClan& asked, const Request& request) {
  auto clan = std::make_shared<Clan>(Clan{.Id = asked.ClanId, .Title = "Embers"});
  for (const Engine::Json& row :
       request.database.Rows("SELECT player_id FROM test_members WHERE clan_id = ?", {asked.ClanId})) {
    clan->Users.push_back(std::make_shared<ClanUser>(Standing(row["player_id"].ToString(), request).User));
  }
  clan->CountUsersAgain();
  return clan;
}

std::shared_ptr<Clan> CreateClan(const Commands::CreateClan& asked, const Request& request) {
  const std::string clanId = "of " + asked.Edit.adminId;
  if (!Enter(asked.Edit.adminId, clanId, ClanRole::Administrator, request)) {
    throw Refusal(ErrorCode::WrongField, "He has a clan");
  }
  return ViewClan({clanId}, request);
}

bool JoinClan(const Commands::JoinToClan& asked, const Request& request) {
  return Enter(asked.PlayerId, asked.ClanId, ClanRole::Member, request);
}

bool Leave(const std::string& playerId, const Request& request) {
  if (Standing(playerId, request).Status != UserStatus::InClan) return false;
  request.database.Rows("DELETE FROM test_members WHERE player_id = ?", {playerId});
  return true;
}
bool LeaveClan(const Commands::LeaveClan& asked, const Request& request) {
  return Leave(asked.PlayerId, request);
}
bool DeleteClan(const Commands::DeleteClan& asked, const Request& request) {
  return Leave(asked.PlayerId, request);
}

ClanUserAnswer ViewMember(const Commands::GetClanUser& asked, const Request& request) {
  return Standing(asked.PlayerId, request);
}

PlayerMainInfo GetMainInfo(const Commands::GetUserMainInfo&, const Request&) {
  return {.unread = 3};
}

UpdateScoreAnswer UpdateScore(const Commands::UpdateScore& asked, const Request&) {
  return {true, asked.Score};
}

bool Ping(const Commands::PingPlayer&, const Request&) {
  return true;
}

template <auto answer>
constexpr auto clanCommand = Shared<answer, &GameCore::ServerKeys::clanSecret>();

const Module standIn("/clans", kStandInTables,
                     {clanCommand<CreateClan>, clanCommand<DeleteClan>, clanCommand<ViewClan>,
                      clanCommand<JoinClan>, clanCommand<LeaveClan>, clanCommand<ViewMember>,
                      clanCommand<GetMainInfo>, clanCommand<UpdateScore>, clanCommand<Ping>});

}  // namespace
}  // namespace Quenvale::HomeServer
