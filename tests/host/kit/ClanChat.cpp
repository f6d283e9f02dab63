// Writes entries of many kinds, most of them rare, into the chat of the player's clan.

#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/core/ClansFeature.h"
#include "host/HostButton.h"
#include "server/clans/ClanCommand.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanMembers.h"

namespace Host {
namespace {

using namespace Quenvale::HomeServer;
using Engine::Json;
using Quenvale::Clans::TheClans;

struct TellAllNews {
  static constexpr std::string_view kName = "clan/tell-all-news";
  static constexpr std::string_view kAnswer = "successful";
  using Answer = bool;

  std::string PlayerId;

  auto Signed() const { return Quenvale::GameCore::Networking::Unsigned(); }
  void Describe(Engine::Fields& field) { field("player_id", PlayerId); }
};

bool WriteAllNews(const TellAllNews& asked, const Request& request) {
  using enum FeedEntry::Type;
  const std::string clan = MembershipOf(request, asked.PlayerId).clanId;
  const auto members = request.database.Rows(
      "SELECT player_id FROM clan_users WHERE clan_id = ? ORDER BY role DESC, player_id LIMIT 3", {clan});
  const std::string leader = members.at(0)["player_id"].ToString();
  const std::string member = members.at(1)["player_id"].ToString();

  for (const auto type : {JoinConfirmed, UserLeft}) Write(request, {clan, type, member});
  for (const auto type : {UserAccepted, UserPromoted, UserDemoted, UserKicked}) {
    Write(request, {clan, type, member, leader});
  }
  Json best = Json::Array();
  for (const Json& row : members) {
    best.Add(Json::Object(
        {{"player_id", row["player_id"]}, {"score", 900 - 120 * static_cast<int>(best.Count())}}));
  }
  Write(request, {clan, NewLeader, leader, {}, Json::Object({{"player_top", best}})});
  Write(request,
        {clan, PlayerBadge, member, {}, Json::Object({{"badge_id", "player_life_time"}, {"level", 1}})});
  Write(request, {clan, ClanBadge, "", {}, Json::Object({{"badge_id", "clan_members"}, {"level", 2}})});
  Write(request, {clan, StickerMessage, member, {}, Json::Object({{"sticker_id", "mudling_lands"}})});
  const Json wanted =
      Json::Object({{"request_id", "gone"}, {"resource_type", 1}, {"resource_id", 1}, {"value", 30}});
  Write(request, {clan, ResourceRequest, member, {}, wanted});
  const Json news = Json::Object({{"message", "The server rests for an hour on Sunday night."}});
  Write(request, {clan, AdministrationMessage, leader, {}, news});
  constexpr int kGone = 1'000'000;
  Write(request, {clan, Message, member, {}, Json::Object({{"message", "I thought so too!"}}), kGone});
  return true;
}

const Module allNews("/clans", "", {clanCommand<WriteAllNews>});

const HostButton tellAllNews("Clans", "All news", [] {
  const std::string playerId = TheClans().State().Game()->PlayerId();
  Quenvale::GameCore::Report(TheClans().Connection().Ask(TellAllNews{playerId}), {}, {});
});

}  // namespace
}  // namespace Host
