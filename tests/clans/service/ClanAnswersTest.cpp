// What the clan server says, as records.

#include <gtest/gtest.h>

#include <algorithm>

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/service/members/ClanAnswers.h"
#include "clans/service/members/ClanUser.h"

namespace Quenvale::Clans {
namespace {

template <class Record>
void Read(Record& record, std::string_view text) {
  Engine::ReadTolerantly(Engine::Json::Parse(text), record);
}

TEST(ClanAnswersTest, AMemberKeepsWhatIsLeftOutButForHisBattle) {
  ClanUser user;
  Read(user, R"({"player_id": 7, "role": 2, "score": 50, "battle_id": 3, "battle_score": 9})");
  Read(user, R"({"role": 3, "score": null})");
  EXPECT_EQ(user.Id, "7");
  EXPECT_EQ(user.Role, ClanRole::Administrator);
  EXPECT_EQ(user.Score, 50);
  EXPECT_EQ(user.BattleId, -1);
  EXPECT_EQ(user.BattleScore, 0);
}

TEST(ClanAnswersTest, SortsMembersByBattleScore) {
  std::vector<ClanUser> users;
  for (const auto& [id, score] : {std::pair("c", 10.0), {"a", 10.0004}, {"d", 11.0}, {"b", 9.9999}}) {
    users.push_back({.Id = id, .BattleScore = score});
  }
  std::ranges::sort(users, SortByBattleScore);
  std::string order;
  for (const ClanUser& user : users) order += user.Id;
  EXPECT_EQ(order, "dabc");
}

TEST(ClanAnswersTest, FindsThePlayersClan) {
  PlayersClanDataUnion clans;
  Read(clans, R"({"clans": [{"clan_id": "c1", "title": "Embers"}], "relations": {"5": 0, "6": 4, "7": -1}})");
  EXPECT_EQ(clans.GetClanDataByPlayerId("5")->title, "Embers");
  for (const char* id : {"6", "7", "8"}) EXPECT_EQ(clans.GetClanDataByPlayerId(id), nullptr) << id;
}

TEST(ClanAnswersTest, ReadsBothChats) {
  ClanChatFeed clan;
  Read(clan, R"({"sticked": null, "timeline": [
      {"id": 1, "type": 311, "info": {"message": "yes", "mentioned_message": "ready?", "mentioned_player_id": "5"}},
      {"id": 2, "type": 321, "info": {"level": 4, "player_top": {}}}]})");
  ASSERT_EQ(clan.FeedItems.size(), 2u);
  EXPECT_TRUE(clan.FeedItems[0]->IsAnswerMessage());
  EXPECT_FALSE(clan.FeedItems[0]->IsAnswerMessageDeleted());
  EXPECT_EQ(clan.FeedItems[1]->info.perkLevel, 4);
  EXPECT_EQ(clan.PinnedItem, nullptr);

  GlobalChatFeed global;
  Read(global, R"({"messages": [{"type": 301, "player_id": "5", "message": {"message": "hello"}},
                                {"type": 302, "message": {"text": "join us", "clan_id": 8}}]})");
  ASSERT_EQ(global.FeedItems.size(), 2u);
  EXPECT_EQ(global.FeedItems[0]->feedInfo.message, "hello");
  EXPECT_FALSE(global.FeedItems[0]->UserInClan());
  EXPECT_EQ(global.FeedItems[1]->feedInfo.message, "join us");
  EXPECT_EQ(global.FeedItems[1]->feedInfo.clanId, 8);
}

}  // namespace
}  // namespace Quenvale::Clans
