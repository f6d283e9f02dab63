#include <gtest/gtest.h>

#include "shelf/season/BattlePassInstanceState.h"

namespace Quenvale::GameCore::Features::BattlePass {
namespace {

// Saves of players have these forms.
constexpr const char* kDefault =
    R"({"taken_free_rewards":[1,2],"taken_paid_rewards":[],"time_to_end":"900","current_level":3,)"
    R"("current_points":4,"start_viewed":true,"pass_purchased":false})";
constexpr const char* kSeason =
    R"({"taken_free_rewards":[],"taken_paid_rewards":[1],"time_to_end":900,"end_time":1000,"attack_timer":5,)"
    R"("current_level":2,"current_points":0,"start_viewed":false,"pass_purchased":true,)"
    R"("pass_purchased_in_prime_time":true,"win_count":7})";

template <class State>
void ExpectToKeep(const char* saved) {
  State state;
  state.FromJson(Engine::Json::Parse(saved));
  EXPECT_EQ(state.ToJson().Text(), saved);
  state.FromJson({});
  EXPECT_EQ(state.ToJson().Text(), saved) << "nothing was read";

  state.Reset();
  EXPECT_EQ(state.CurrentLevel, 1);
  EXPECT_EQ(state.EstimatedEndTimestamp, 900) << "that is up to the game";
  EXPECT_TRUE(state.TakenFreeRewardsList.empty() && state.TakenPaidRewardsList.empty());
}

TEST(BattlePassInstanceStateTest, KeepsItsForms) {
  ExpectToKeep<BattlePassInstanceState>(kDefault);
  ExpectToKeep<SeasonBattlePassInstanceState>(kSeason);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::BattlePass
