/*
 * Plays one clan battle from before its start until after its end and compares the wallet after
 * each attempt to take the rewards. Play moves on in time and starts from the last save, so
 * SaveNow decides what the game still remembers. The sums have to come out the same whichever
 * answers or saves are lost.
 */
#include "host/HostRuns.h"
#include "host/battle/ClanBattle.h"

namespace Host {
namespace {

using Quenvale::HomeServer::Misbehaviour;

class ClanBattleRuns : public HostRuns {
 protected:
  ClanBattleRuns() {
    // One battle runs from 60 to 660, which is why the test plays 60 and then 600.
    server.WriteAsset("events.json", R"({ "events": [{ "kind": "ClanBattle", "firstStart": 60, "period": 1800,
        "duration": 600 }] })");
    server.SendParameters("clans_defaults.json",
                          Engine::Json::Parse(R"({"events": {"battle": {"pers_prizes_count": 3}}})"));
  }

  // Takes the rewards twice. "150 6": the player's crystals and tickets.
  std::string Take() {
    TakeBattleRewards();
    TakeBattleRewards();
    Pass(2);
    return Owned();
  }
  static std::string Owned() {
    const auto amount = [](const char* currency) {
      return std::to_string(static_cast<int>(Engine::The<Wallet>().Amount(currency)));
    };
    return amount("crystals") + " " + amount("tickets");
  }
};

// Answers get lost, and the game is killed in between.
TEST_F(ClanBattleRuns, PaysBothRewardsOnceAndNotBeforeTheEnd) {
  BeginAnew();
  EXPECT_TRUE(server.Visits("/clans/clan-user/battle-info").empty()) << "only the next battle is known";
  SaveNow();
  Play(60);
  Fight();
  Pass(2);
  EXPECT_EQ(TheBattle().TakeRewardPosition(), 1);
  EXPECT_EQ(Take(), "100 3") << "others may still overtake him";
  SaveNow();

  Play(600);
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, "/clans/clan-user/grab-battle-reward");
  // The crystals need no answer and rise by 50; the tickets wait for the server and stay at 3.
  EXPECT_EQ(Take(), "150 3") << "the server's yes is lost";
  SaveNow();
  Play(1);
  server.Get().misbehaviours.End();
  EXPECT_EQ(Take(), "150 6");
  Play(1);  // killed before that was saved
  EXPECT_EQ(Take(), "150 6");
  SaveNow();
  Play(1);
  EXPECT_EQ(Take(), "150 6");
}

}  // namespace
}  // namespace Host
