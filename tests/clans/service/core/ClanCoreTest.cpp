// The whole game with the clans' server, which does what it is asked, or not, or doesn't say so.

#include <gtest/gtest.h>

#include <functional>

#include "clans/modules/PingManager.h"
#include "clans/service/core/ClanCache.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfile.h"
#include "game/model/bootstrap/StartedGame.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanRecords.h"
#include "support/ScratchFolder.h"

namespace Quenvale::Clans {
namespace {

using Emberfield::Model::CurrencyType;
using Emberfield::Model::Money;
using Emberfield::Model::StartedGame;
using GameCore::Block;
using GameCore::FailBlock;
using HomeServer::Misbehaviour;
using enum Misbehaviour::Kind;

class ClanCoreTest : public testing::Test {
 protected:
  ClanCoreTest() {
    // Nobody is asked before he pays.
    server.SendParameters("clans_defaults.json",
                          Engine::Json::Object({{"purchase_confirmation_enabled", false}}));
    for (const std::string leader : {"5", "6"}) {
      AtServer([&](const HomeServer::Request& request) {
        request.database.Rows("INSERT INTO players (player_id, time) VALUES (?, 0)", {leader});
        HomeServer::FoundClan(request, {.adminId = leader, .Title = "Embers"});
      });
    }
  }
  // What others do there.
  void AtServer(const std::function<void(const HomeServer::Request&)>& act) const {
    HomeServer::Database database(server.setup.dataFolder / "server.db");
    HomeServer::Transaction transaction(database);
    act({{}, 1700000000 + static_cast<std::int64_t>(time), database, server.setup});
    transaction.Keep();
  }

  // The player comes back after an hour; at first he registers.
  StartedGame& Play() {
    run.reset();
    run.emplace(folder.path, time += 3600, &server);
    run->Pass(5);
    auto& player = TheClans().PlayerCore();
    if (!player.Registered()) {
      player.RegisterPlayer("Ash", nullptr, "de", {}, {});
      run->Pass(1);
      Emberfield::Model::SetMoney(CurrencyType::Crystals, 150);
      Validate();
    }
    return *run;
  }
  // "done", or the code of the failure; once for each callback.
  std::string Outcome(const std::function<void(Block<>, FailBlock)>& operation) {
    std::string outcome;
    operation([&] { outcome += "done"; },
              [&](std::int64_t code, const std::string&) { outcome += std::to_string(code); });
    run->Pass(2);
    return outcome;
  }
  std::string Found() {
    const ClanEdit edit{.adminId = TheClans().State().Game()->PlayerId(), .Title = "Embers", .Country = "de"};
    return Outcome([&](auto ok, auto fail) { TheClans().CreateClanRequest(edit, ok, fail); });
  }
  std::string Join(const std::string& clanId) {
    const auto& clan = TheClans().State().ClanCache()->GetClan(clanId);
    return Outcome([&](auto ok, auto fail) { TheClans().JoinClan(clan, ok, fail); });
  }
  std::string Validate() {
    return Outcome([](auto ok, auto fail) { TheClans().Validate(ok, fail); });
  }
  void Misbehave(Misbehaviour misbehaviour, std::initializer_list<std::string> commands) {
    for (const std::string& command : commands) {
      server.Get().misbehaviours.Begin(misbehaviour, "/clans/" + command);
    }
  }
  static std::string Standing() {
    IState& state = TheClans().State();
    return state.IsUserInClan() ? "in " + state.Clan()->Title : "alone";
  }
  static std::string Account() {
    return Standing() + ", " + std::to_string(int(Money(CurrencyType::Crystals)));
  }

  StartedServer server;
  ScratchFolder folder;
  double time = 0;
  std::optional<StartedGame> run;
};

// Whatever gets lost: who has founded a clan learns it, and pays once.
TEST_F(ClanCoreTest, AClanIsPaidForOnce) {
  const struct {
    const char* what;
    Misbehaviour misbehaviour;
    std::initializer_list<std::string> commands;
    std::string outcome;
    std::string account;       // at once
    std::string finalAccount;  // once the server answers again
  } cases[] = {
      {"all is well", {Late, 0}, {"clan/create"}, "done", "in Embers, 50", "in Embers, 50"},
      {"refused", {ErrorCode, 77}, {"clan/create"}, "77", "alone, 150", "alone, 150"},
      {"the answer is lost", {CutOff}, {"clan/create"}, "done", "in Embers, 50", "in Embers, 50"},
      {"what follows fails",
       {NoJson},
       {"clan-user/view", "clan/view"},
       "done",
       "in Embers, 50",
       "in Embers, 50"},
      {"all answers are lost", {NoJson}, {""}, "-1", "alone, 150", "in Embers, 50"},
  };
  for (const auto& one : cases) {
    for (const bool isKilled : {false, true}) {
      SCOPED_TRACE(std::string(one.what) + (isKilled ? ", and the game killed" : ""));
      ScratchFolder fresh;
      std::swap(folder.path, fresh.path);
      Play();
      run->Leave();  // his game is saved
      Play();
      if (*one.commands.begin() == "") {
        server.Get().misbehaviours.Begin(one.misbehaviour);
      } else {
        Misbehave(one.misbehaviour, one.commands);
      }
      EXPECT_EQ(Found(), one.outcome);
      EXPECT_EQ(Account(), one.account);
      server.Get().misbehaviours.End();
      if (!isKilled) run->Leave();

      Play();
      if (isKilled) {
        EXPECT_GE(Money(CurrencyType::Crystals), 50);
      } else {
        EXPECT_EQ(Account(), one.finalAccount);
      }
      Found();  // he may try again, which is refused if he has one
      EXPECT_GE(Money(CurrencyType::Crystals), 50);
      EXPECT_EQ(Standing(), "in Embers");
      std::swap(folder.path, fresh.path);
    }
  }
}

TEST_F(ClanCoreTest, JoinsAndLeavesAlsoWhenTheAnswerIsLost) {
  Play();
  int joined = 0;
  TheClans().OnJoinClan.Add(TheClans(), [&] { ++joined; });
  for (const Misbehaviour& misbehaviour : {Misbehaviour{Late, 0}, {CutOff}}) {
    Misbehave(misbehaviour, {"clan-user/join-clan", "clan-user/leave-clan"});
    EXPECT_EQ(Join("1"), "done");
    EXPECT_EQ(Standing(), "in Embers");
    AtServer([](const HomeServer::Request& request) {
      HomeServer::Write(request, {"1", HomeServer::FeedEntry::Type::Message, "5"});
    });
    EXPECT_EQ(Validate(), "done");
    EXPECT_EQ(TheClans().State().UnreadedMessageCount(), 1);
    EXPECT_EQ(Join("2"), "-1") << "he has one";
    EXPECT_EQ(Outcome([](auto ok, auto fail) { TheClans().LeaveClan(ok, fail); }), "done");
    EXPECT_EQ(Standing(), "alone");
  }
  EXPECT_EQ(joined, 2);
  EXPECT_EQ(Outcome([](auto ok, auto fail) { TheClans().DeleteClan(ok, fail); }), "-1") << "there is none";
}

// An old answer would put him back where he was.
TEST_F(ClanCoreTest, AValidationNoticesThatHeHasJoinedMeanwhile) {
  Play();
  Misbehave({Late, 1}, {"clan-user/view"});
  std::string outcome;
  TheClans().Validate([&] { outcome = Standing(); }, {});
  // The server looks at once, but says so later.
  for (int i = 0; i < 30 && server.Visits("/clans/clan-user/view").size() < 2; ++i) {
    Engine::The<Engine::Network>().WaitForWork(10);
    Engine::The<Engine::FrameLoop>().Frame(0);
  }
  EXPECT_EQ(Join("1"), "done");
  EXPECT_EQ(outcome, "in Embers");
}

TEST_F(ClanCoreTest, OnlyMembersReachTheMilestone) {
  Play();
  auto& quests = run->Get().TutorialQuestsManager();
  while (quests.CompletionData()->Key != "Milestones/CLAN") quests.CompleteCurrentQuest();
  EXPECT_FALSE(quests.CompletionData()->IsReached());
  Emberfield::Model::SetMoney(CurrencyType::Crystals, 150);
  EXPECT_EQ(Found(), "done");
  EXPECT_TRUE(quests.CompletionData()->IsReached());
}

TEST_F(ClanCoreTest, CallsNobodyTwiceAnHour) {
  Play();
  Join("1");
  const GameServer::PlayerProfile mate("5");
  const auto ping = [&] {
    auto* pings = TheClans().State().ClanModules().Find<PingManager>();
    return Outcome(
        [&](auto ok, auto fail) { pings->PingPlayer(mate, *TheClans().State().Clan(), ok, fail); });
  };
  EXPECT_EQ(ping(), "done");
  EXPECT_EQ(ping(), "-1");
  run->Leave();
  time -= 1800;
  Play();
  EXPECT_EQ(ping(), "-1") << "half an hour later";
  run->Leave();
  Play();
  EXPECT_EQ(ping(), "done");
}

// Whatever the server does, each operation ends in one callback.
TEST_F(ClanCoreTest, EveryOperationOutlivesEveryMisbehaviour) {
  Play();
  ASSERT_EQ(Found(), "done");
  ClanCore& core = TheClans();
  int callbacks = 0;
  const auto succeed = [&](auto&&...) { ++callbacks; };
  const auto fail = [&](std::int64_t, const std::string&) { ++callbacks; };
  const std::string me = core.State().Game()->PlayerId();
  const std::function<void()> operations[] = {
      [&] { core.Validate(succeed, fail); },
      [&] { core.ValidateUserInfo(succeed, fail); },
      [&] { core.UpdateScore(succeed, fail); },
      [&] { core.UpdateClanRequest(ClanEdit::Of(me, *core.State().Clan()), succeed, fail); },
      [&] { core.SwitchPushes(PushType::Enabled, succeed, fail); },
      [&] { core.PromotePlayer("5", succeed, fail); },
      [&] { core.DemotePlayer("5", succeed, fail); },
      [&] { core.KickFromClan("5", succeed, fail); },
      [&] { core.GetIncomingPlayers(succeed, fail); },
      [&] { core.GetClan(core.State().Clan(), succeed, fail); },
      [&] { core.GetClanAndValidateProfiles("1", succeed, fail, true); },
      [&] { core.GetClanUser("5", succeed, fail); },
      [&] { core.GetClanShortDataByPlayerIds({"5"}, succeed, fail); },
      [&] { core.SendMessage({.Message = "Hello"}, succeed, fail); },
      [&] { core.PinMessage(1, succeed, fail); },
      [&] { core.UnpinMessage(succeed, fail); },
      [&] { core.GetTimeline(1, {}, succeed, fail); },
      [&] { core.SendGlobalChatMessage("de", {.Message = "Hello"}, succeed, fail); },
      [&] { core.SendClan("de", "Join us", succeed, fail); },
      [&] { core.GetGlobalTimeline(1, succeed, fail); },
      [&] { core.GetRegionTimeline(1, "de", succeed, fail); },
      [&] { core.GetTimeTop(1, "weekly", "", succeed, fail); },
      [&] { core.GetUsersTop(1, "weekly", "", succeed, fail); },
      [&] { core.GetRecommendedClans(succeed, fail); },
      [&] { core.SearchClan({.search = "emb"}, 1, succeed, fail); },
      [&] { core.PingPlayer({.PlayerId = "5", .SenderId = me, .ClanId = "1"}, succeed, fail); },
      [&] { core.LeaveClan(succeed, fail); },
  };
  for (const Misbehaviour& misbehaviour : {Misbehaviour{ErrorCode, 9},
                                           {HttpStatus, 500},
                                           {NoJson},
                                           {WrongKind},
                                           {CutOff},
                                           {Late, 0.1},
                                           {Silent}}) {
    if (!core.State().IsUserInClan()) Found();
    server.Get().misbehaviours.Begin(misbehaviour);
    callbacks = 0;
    for (const auto& operation : operations) operation();
    run->Pass(15);
    server.Get().misbehaviours.End();
    run->Pass(15);
    EXPECT_EQ(callbacks, std::size(operations)) << Engine::NameOf(misbehaviour.kind);
    Validate();
    Emberfield::Model::SetMoney(CurrencyType::Crystals, 150);
  }
  EXPECT_EQ(run->errors, "");
}

}  // namespace
}  // namespace Quenvale::Clans
