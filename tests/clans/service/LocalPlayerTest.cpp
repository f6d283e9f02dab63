#include <gtest/gtest.h>

#include "clans/service/player/LocalPlayer.h"

namespace Quenvale::GameServer {
namespace {

constexpr std::int64_t kDay = 86400;

// Each case plays on some days and ends with the gain since the first of the last seven days.
TEST(LocalPlayerTest, KnowsWhatHeGainedInAWeek) {
  const struct {
    const char* what;
    std::vector<std::pair<int, double>> scores;  // by day
    double gain;
  } cases[] = {
      {"the first day", {{10, 100}, {10, 150}}, 0},
      {"a day left out", {{10, 100}, {12, 160}}, 60},
      {"the window moves on: day 12 is its first",
       {{10, 1}, {11, 2}, {12, 4}, {13, 8}, {14, 16}, {15, 32}, {16, 64}, {18, 256}},
       252},
      {"six days left out, which all count as the last one", {{10, 1}, {11, 5}, {17, 50}}, 45},
      {"a week away", {{10, 100}, {17, 500}}, 0},
      {"the clock was put back", {{10, 100}, {12, 160}, {11, 170}, {12, 180}}, 80},
  };
  for (const auto& one : cases) {
    LocalPlayer player;
    for (const auto& [day, score] : one.scores) {
      player.Score = score;
      player.UpdateWeeklyScore(day * kDay + 5000);
      // A restart saves and loads the player.
      const Engine::Json saved = Engine::ToJson(player);
      player = {};
      Engine::ReadLasting(saved, player, "player");
    }
    EXPECT_EQ(player.WeeklyScore(), one.gain) << one.what;
  }
}

TEST(LocalPlayerTest, BeginsAnewWithAWindowThatIsNoWeek) {
  LocalPlayer player;
  Engine::ReadLasting(
      Engine::Json::Parse(R"({"lp_first_day_ts": 0, "lp_last_day_ts": 864000, "lp_days_score": [1, 9]})"),
      player, "player");
  EXPECT_EQ(player.WeeklyScore(), 0);
  player.Score = 20;
  player.UpdateWeeklyScore(11 * kDay);
  EXPECT_EQ(player.WeeklyScore(), 0);
}

}  // namespace
}  // namespace Quenvale::GameServer
