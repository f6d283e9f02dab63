// The badges of residents. Those with the Pro subscription also wear one of them.

#include <vector>

#include "core/adapters/Badges.h"
#include "libs/text/DateUtils.h"
#include "server/clans/ClanBadges.h"
#include "server/clans/ResidentPlan.h"
#include "server/clans/Residents.h"

namespace Quenvale::HomeServer {
namespace {

using GameCore::BadgeType;
using GameCore::PlayerBadge;

constexpr const char* kPro = "emberfield.pro.month";  // the subscription's id in the store
constexpr const char* kForSale[] = {"clover", "heart", "comet", "toadstool"};

constexpr std::string_view kResident = R"(
  SELECT registered, role, visits.time AS seen
  FROM residents JOIN clan_users USING (player_id) JOIN visits USING (player_id) WHERE player_id = ?)";

struct Badges {
  void Add(const char* id, std::int32_t level, BadgeType type = BadgeType::Achievable) {
    if (level < 1) return;
    PlayerBadge& badge = all.emplace_back(id);
    badge.SetLevel(level);
    badge.SetType(type);
  }
  std::vector<PlayerBadge> all;
};

}  // namespace

// How often a resident writes and what he buys follow from his id, so they never change.
void WearBadgesOfResident(const Request& request, const std::string& playerId, Engine::Json& data) {
  const Engine::Json resident = request.database.Row(kResident, {playerId});
  if (resident.IsMissing()) return;
  const std::int64_t number = Engine::Json(playerId).ToInt64();
  const int role = resident["role"].ToInt();
  const int days =
      GameCore::DateUtils::GetDaysCount(resident["registered"].ToInt64(), resident["seen"].ToInt64());
  const double messages = days * 3 * ChanceOf(number, -10);
  const bool hasPro = ChanceOf(number, -11) < 0.2;
  Badges badges;
  badges.Add("player_life_time", LevelOfBadge(request, "player_life_time", days));
  badges.Add("player_total_messages", LevelOfBadge(request, "player_total_messages", messages));
  badges.Add("player_became_moderator", role > 1 ? 1 : 0);
  badges.Add("player_clan_created", role > 2 ? 1 : 0);
  if (hasPro) {
    badges.Add("player_subscription_badge", 1);
    const auto bought = static_cast<std::size_t>(ChanceOf(number, -12) * std::size(kForSale));
    badges.Add(kForSale[bought], 1 + static_cast<std::int32_t>(ChanceOf(number, -13) * 3),
               BadgeType::Purchasable);
  }
  GameCore::ActiveBadge worn;
  if (hasPro) {
    const auto chosen =
        static_cast<std::size_t>(ChanceOf(number, -14) * static_cast<double>(badges.all.size()));
    worn = {badges.all[chosen].Id(), badges.all[chosen].Level()};
  }
  Engine::Json list = Engine::Json::Object();
  for (const PlayerBadge& badge : badges.all) list.Set(badge.Id(), badge.ToJson());
  data.Set("badge_list", std::move(list));
  data.Set("active_badge", Engine::ToJson(worn));
  data.Set("subscription_id", hasPro ? kPro : "");
}

}  // namespace Quenvale::HomeServer
