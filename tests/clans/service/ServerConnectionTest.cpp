#include "clans/service/GameServerTest.h"
#include "clans/service/gameserver/ServerConnection.h"

namespace Quenvale::GameServer {
namespace {

using HomeServer::Misbehaviour;

using ServerConnectionTest = GameServerTest;

TEST_F(ServerConnectionTest, ShowsAPlayerToTheOthersAsHeIs) {
  LocalPlayer player = NewPlayer("Élan & Co", 0);
  player.Score = 1234.5;
  player.Icon = R"({"t":0,"id":4})";
  player.Country = "fr";
  player.SubscriptionId = "gold";
  player.Networks = {{"fb", "77"}};
  player.ActiveBadge = {"player_life_time", 2};
  player.UnlockedBadges.emplace_back("player_life_time", Engine::Json::Parse(R"({"tp": 1, "lvl": 2})"));
  player.UpdateWeeklyScore(1700000000);
  player.Score += 100;
  player.UpdateWeeklyScore(1700000000 + 86400);
  Send(player);

  const auto found = Ask<std::vector<ServerPlayer>>([&](auto onSuccess, auto onFail) {
    connection.GetPlayersBySocialIds("fb", {"76", "77"}, onSuccess, onFail);
  });
  ASSERT_EQ(found->size(), 1u);
  const ServerPlayer& seen = found->front();
  EXPECT_EQ(seen.Id, player.Id);
  EXPECT_EQ(seen.Nick, player.Nick);
  EXPECT_EQ(seen.Icon, player.Icon);
  EXPECT_EQ(seen.Country, "fr");
  EXPECT_EQ(seen.Score, 1334.5);
  EXPECT_EQ(seen.Spheres, 1334);
  EXPECT_EQ(seen.RegisterDate, 1700000000);
  EXPECT_EQ(seen.GameData.WeeklyScore, 100);
  EXPECT_EQ(seen.GameData.SubscriptionId, "gold");
  EXPECT_EQ(seen.GameData.ActiveBadge.Level, 2);
  ASSERT_EQ(seen.GameData.UnlockedBadges.size(), 1u);
  EXPECT_EQ(seen.GameData.UnlockedBadges[0].Level(), 2);
}

// Whatever the server does, each command calls back once, and commands work again afterwards.
TEST_F(ServerConnectionTest, EveryCommandOutlivesEveryMisbehaviour) {
  const LocalPlayer player = NewPlayer("Ash", 5);
  int successes = 0;
  int failures = 0;
  const auto succeed = [&](auto&&) { ++successes; };
  const auto fail = [&](std::int64_t, const std::string&) { ++failures; };
  const auto askAll = [&] {
    successes = failures = 0;
    connection.CreatePlayer({}, succeed, fail);
    connection.UpdatePlayer(player, "", "", succeed, fail);
    connection.GetPlayersByIds({player.Id}, succeed, fail);
    connection.GetPlayersBySocialIds("fb", {"1"}, succeed, fail);
    connection.GetLeague(player.Id, succeed, fail);
    connection.ActivateLeagues(player.Id, 5, player.PrivateKey, succeed, fail);
    connection.GetUsersTop(player.Id, player.PrivateKey, 1, "weekly", "", succeed, fail);
  };
  constexpr int kCommands = 7;

  using enum Misbehaviour::Kind;
  const struct {
    Misbehaviour misbehaviour;
    int successes;
  } cases[] = {
      {{ErrorCode, 100}, 0}, {{HttpStatus, 500}, 0},
      {{NoJson}, 0},         {{WrongKind}, 1},  // ActivateLeagues reads it as "no"
      {{CutOff}, 0},         {{Late, 0.1}, kCommands},
  };
  for (const auto& one : cases) {
    server.Get().misbehaviours.Begin(one.misbehaviour);
    askAll();
    HearServer();
    EXPECT_EQ(successes, one.successes) << Engine::NameOf(one.misbehaviour.kind);
    EXPECT_EQ(successes + failures, kCommands) << Engine::NameOf(one.misbehaviour.kind);
  }

  server.Get().misbehaviours.Begin({Silent});
  askAll();
  for (int i = 0; i < 20; ++i) {
    Engine::The<Engine::Network>().WaitForWork(10);
    Engine::The<Engine::FrameLoop>().Frame(0);
  }
  EXPECT_EQ(successes + failures, 0);
  server.Get().misbehaviours.End();  // closes the silent connections
  HearServer();
  EXPECT_EQ(successes + failures, kCommands);

  askAll();
  HearServer();
  EXPECT_EQ(successes, kCommands);
}

TEST_F(ServerConnectionTest, SendsNothingWithoutWhatACommandNeeds) {
  std::string outcome;
  const auto fail = [&](std::int64_t code, const std::string& message) {
    outcome += std::to_string(code) + " " + message + "; ";
  };
  const auto succeed = [&](const auto& list) { outcome += std::to_string(list.size()) + "; "; };
  connection.UpdatePlayer({}, "", "", {}, fail);
  connection.GetUsersTop("5", "", 1, "weekly", "", {}, fail);
  connection.GetPlayersByIds({}, succeed, fail);
  EXPECT_EQ(outcome, "-1 Player is 'null'; -1 No required data; 0; ");
  EXPECT_FALSE(Engine::The<Engine::Network>().HasWork());
}

}  // namespace
}  // namespace Quenvale::GameServer
