#include <gtest/gtest.h>

#include "shelf/versus/ui/VersusStandings.h"

namespace Quenvale::Clans {
namespace {

std::shared_ptr<Clan> Named(const std::string& id) {
  auto clan = std::make_shared<Clan>();
  clan->Id = id;
  return clan;
}

// A clan holds a point if it has more stars there than any other clan. Stars missing in the server's lists
// count as 0.
TEST(VersusStandings, GiveTheBonusToWhoLeads) {
  VersusEventData data;
  data.ClanList = {Named("a"), Named("b"), Named("c")};
  EXPECT_EQ(VersusStandings::HeldPointsBonus(data, "a"), 0);

  auto& points = data.VersusEventPointsData.emplace();
  points.ClansPoints = {{"a", {3, 2, 0, 1, 7}}, {"b", {1, 2, 0}}};
  data.VersusEventPointsResultsData.emplace().PointBonus = {10, 200, 3000, 40000};
  EXPECT_EQ(VersusStandings::HeldPointsBonus(data, "a"), 10 + 40000);
  EXPECT_EQ(VersusStandings::HeldPointsBonus(data, "b"), 0);
  EXPECT_EQ(VersusStandings::HeldPointsBonus(data, "c"), 0);
  EXPECT_EQ(VersusStandings::ClanStars(data, "b", 4), 0);
  EXPECT_EQ(VersusStandings::ClanStars(data, "b", 0), 0);
  EXPECT_EQ(VersusStandings::PlayerStars(data, "nobody", 1), 0);
}

}  // namespace
}  // namespace Quenvale::Clans
