#include <gtest/gtest.h>

#include "clans/service/clanserver/Battle.h"
#include "shelf/clanevents/BattleEvent.h"

namespace Quenvale::Clans {
namespace {

Battle Read(std::string_view clans) {
  Battle battle;
  Engine::ReadTolerantly(Engine::Json::Parse(clans), battle);
  return battle;
}

// "a5 b3"
std::string Places(const Battle& battle) {
  std::string text;
  for (const auto& clan : battle.ClansData)
    text += clan.id + std::to_string(static_cast<int>(clan.Score)) + " ";
  return text;
}

TEST(BattleTest, WhoCameToHisScoreEarlierStandsBeforeTheOtherAndLateAnswersTakeNothingBack) {
  Battle battle = Read(R"({"id": 1, "clans": [{"id": "a", "score": 3, "time_upd": 20},
      {"id": "b", "score": 3, "time_upd": 10}, {"id": "c", "score": 9, "time_upd": 30}]})");
  EXPECT_EQ(Places(battle), "c9 b3 a3 ");
  battle.Synchronize(Read(R"({"id": 1, "clans": [{"id": "a", "score": 12, "time_upd": 40},
      {"id": "c", "score": 2, "time_upd": 29}, {"id": "d", "score": 1, "time_upd": 5}]})"));
  EXPECT_EQ(Places(battle), "a12 c9 d1 ");
  EXPECT_EQ(battle.PlaceOf("c"), 2);
  EXPECT_EQ(battle.PlaceOf("b"), -1);
}

TEST(BattleTest, TheParameterFileMayGiveTheScreensTextsAndNumbers) {
  BattleEvent::Defaults defaults;
  Engine::ReadStrictly(
      Engine::Json::Parse(R"({"additional_info": {"bonus": 1.5, "delay": "2.5", "sign": "fire"}})"), defaults,
      "battle");
  EXPECT_EQ(defaults.GetAdditionalFloat("bonus", 0), 1.5);
  EXPECT_EQ(defaults.GetAdditionalFloat("delay", 0), 2.5);
  EXPECT_EQ(defaults.GetAdditionalFloat("sign", 7), 7);
  EXPECT_EQ(defaults.GetAdditionalString("sign", ""), "fire");
  EXPECT_EQ(defaults.GetAdditionalString("other", "none"), "none");
}

}  // namespace
}  // namespace Quenvale::Clans
