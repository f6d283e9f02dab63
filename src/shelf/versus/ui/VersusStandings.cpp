#include "shelf/versus/ui/VersusStandings.h"

#include <algorithm>
#include <limits>
#include <map>
#include <vector>

#include "shelf/versus/ui/VersusEventViewConfig.h"

namespace Quenvale::Clans::VersusStandings {
namespace {

using StarsByPoint = std::vector<std::int32_t>;

std::int32_t OnPoint(const StarsByPoint& stars, std::int32_t pointId) {
  const bool isKnown = pointId >= 1 && static_cast<std::size_t>(pointId) <= stars.size();
  return isKnown ? stars[static_cast<std::size_t>(pointId) - 1] : 0;
}

template <class Value>
Value ValueOf(const std::map<std::string, Value>& table, const std::string& id) {
  const auto found = table.find(id);
  return found == table.end() ? Value() : found->second;
}

bool Holds(const VersusEventData& data, const std::string& clanId, std::int32_t pointId) {
  const std::int32_t stars = ClanStars(data, clanId, pointId);
  return stars > 0 && std::ranges::all_of(data.ClanList, [&](const auto& clan) {
           return clan->Id == clanId || ClanStars(data, clan->Id, pointId) < stars;
         });
}

}  // namespace

std::int32_t StarsForWin(const VersusEventData& data, std::int32_t pointId) {
  return OnPoint(data.PointsScore, pointId);
}

std::int32_t PointBonus(const VersusEventData& data, std::int32_t pointId) {
  const auto& results = data.VersusEventPointsResultsData;
  return results ? OnPoint(results->PointBonus, pointId) : 0;
}

std::int32_t PlayerStars(const VersusEventData& data, const std::string& playerId, std::int32_t pointId) {
  return OnPoint(ValueOf(data.UserPoints, playerId), pointId);
}

std::int32_t PlayerTotal(const VersusEventData& data, const std::string& playerId) {
  return ValueOf(data.UserTotalPoints, playerId);
}

std::int32_t ClanStars(const VersusEventData& data, const std::string& clanId, std::int32_t pointId) {
  const auto& points = data.VersusEventPointsData;
  return points ? OnPoint(ValueOf(points->ClansPoints, clanId), pointId) : 0;
}

std::int64_t BossDamage(const VersusEventData& data, const std::string& clanId) {
  return ValueOf(data.BossDamage, clanId);
}

std::int32_t HeldPointsBonus(const VersusEventData& data, const std::string& clanId) {
  const auto& points = data.VersusEventPointsData;
  if (!points) return 0;
  std::int32_t bonus = 0;
  const auto count = static_cast<std::int32_t>(ValueOf(points->ClansPoints, clanId).size());
  for (std::int32_t id = 1; id <= count; ++id) {
    if (Holds(data, clanId, id)) bonus += PointBonus(data, id);
  }
  return bonus;
}

std::int32_t ClanTotal(const VersusEventData& data, const std::string& clanId) {
  const auto& points = data.VersusEventPointsData;
  return points ? ValueOf(points->ClansTotalPoints, clanId) : 0;
}

std::int32_t FinalTotal(const VersusEventData& data, const std::string& clanId) {
  const auto& results = data.VersusEventPointsResultsData;
  return results ? ValueOf(results->ClansTotalPoints, clanId) : 0;
}

ClanList ClansByPlace(const VersusEventData& data) {
  ClanList clans = data.ClanList;
  const auto& results = data.VersusEventPointsResultsData;
  if (!results) return clans;
  std::ranges::stable_sort(clans, {}, [&](const std::shared_ptr<Clan>& clan) {
    const std::int32_t place = ValueOf(results->ClansPlaces, clan->Id);
    return place > 0 ? place : std::numeric_limits<std::int32_t>::max();
  });
  return clans;
}

const Engine::Color* ClanColor(const VersusEventData& data, const VersusEventViewConfig& config,
                               const std::string& clanId) {
  return config.FindClanColor(ValueOf(data.ClanColorIds, clanId));
}

}  // namespace Quenvale::Clans::VersusStandings
