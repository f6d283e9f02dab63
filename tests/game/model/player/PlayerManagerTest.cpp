#include <gtest/gtest.h>

#include <algorithm>

#include "clans/service/core/ClansFeature.h"
#include "clans/service/gameserver/GameServerFeature.h"
#include "game/model/bootstrap/CoreGameAdapter.h"
#include "game/model/bootstrap/StartedGame.h"
#include "game/model/player/PlayerManager.h"
#include "script/ScreenReport.h"
#include "support/ScratchFolder.h"
#include "widgets/Button.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameServer::GameServerFeature;
using GameServer::UserTopResponse;
using HomeServer::Misbehaviour;

constexpr double kStart = 5;  // seconds until the player is in the game
constexpr double kDay = 86400;

class PlayerManagerTest : public testing::Test {
 protected:
  static GameServerFeature& Feature() { return GameCore::QVGC::Features()->GetFeature<GameServerFeature>(); }

  // The player starts the game, completes `stages`, and registers if he has no name.
  static void Play(StartedGame& run, const std::string& nick, double stages) {
    run.Pass(kStart);
    run.Get().StatisticManager().AddAchievementData(AchievementType::LevelAchieved, stages);
    auto& core = Feature().PlayerCore();
    const GameCore::PredefinedIcon icon(3);
    const auto fail = [](std::int64_t code, const std::string& message) {
      ADD_FAILURE() << code << " " << message;
    };
    if (core.Registered()) {
      run.Get().PlayerManager().UpdatePlayer({}, fail);
    } else {
      core.RegisterPlayer(nick, &icon, "de", {}, fail);
    }
    run.Pass(1);
  }
  static UserTopResponse Top(StartedGame& run, const std::string& type) {
    std::optional<UserTopResponse> top;
    Clans::TheClans().GetUsersTop(1, type, "", [&](UserTopResponse page) { top = std::move(page); }, {});
    run.Pass(1);
    return top.value();
  }
  // "1. Ash 12.0, 2. Bo 5.0"
  static std::string ToText(const UserTopResponse& top) {
    std::string text;
    for (const auto& player : top.PlayersList) {
      text += (text.empty() ? "" : ", ") + std::to_string(player.Place) + ". " + player.Profile->Nickname() +
              " " + Engine::Json(player.Score).Text();
    }
    return text;
  }

  StartedServer server;
  ScratchFolder folder;
};

TEST_F(PlayerManagerTest, GivesANewPlayerAnIdOnce) {
  std::string id;
  for (const double time : {0., 100., 200.}) {
    StartedGame run(folder.path, time, &server);
    run.Pass(kStart);
    const PlayerState& player = run.Get().PlayerManager().Player();
    EXPECT_EQ(player.Id.size(), 9u);
    EXPECT_FALSE(player.PrivateKey.empty());
    if (!id.empty()) EXPECT_EQ(player.Id, id);
    id = player.Id;
    run.Leave();
    EXPECT_EQ(run.errors, "");
  }
  EXPECT_EQ(server.Visits("/game/player/create").size(), 1u);
  EXPECT_EQ(server.Visits("/game/player/update").size(), 3u) << "one a start";
}

TEST_F(PlayerManagerTest, WhoBeginsWithoutTheServerGetsHisIdLater) {
  std::int64_t begun = 0;
  {
    StartedGame run(folder.path);
    run.Pass(kStart);
    EXPECT_EQ(run.Get().PlayerManager().PlayerId(), "");
    begun = run.Get().PlayerManager().Player().StartGameDate;
    run.Leave();
  }
  // Then there is a server, but none of its answers gives the player an id.
  double time = 0;
  for (const Misbehaviour& misbehaviour :
       {Misbehaviour{Misbehaviour::Kind::WrongKind}, {Misbehaviour::Kind::ErrorCode, 100}}) {
    server.Get().misbehaviours.Begin(misbehaviour, "/game/player/create");
    StartedGame run(folder.path, time += 100, &server);
    run.Pass(kStart);
    EXPECT_EQ(run.Scene(), "main");
    EXPECT_EQ(run.Get().PlayerManager().PlayerId(), "");
    run.Leave();
  }
  StartedGame run(folder.path, time + 100, &server);
  run.Pass(kStart);
  server.Get().misbehaviours.End();
  EXPECT_EQ(run.Get().PlayerManager().PlayerId(), "");
  run.Get().PlayerManager().UpdatePlayer({}, {});
  run.Pass(1);
  EXPECT_NE(run.Get().PlayerManager().PlayerId(), "") << "as soon as it is there";
  EXPECT_FALSE(run.Get().PlayerManager().RequestRegistration().IsDone()) << "he is asked for his name";
  EXPECT_EQ(run.Get().PlayerManager().Player().StartGameDate, begun);
}

TEST_F(PlayerManagerTest, StaysWhoHeIsOnAServerThatDoesNotKnowHim) {
  std::string id, oldSave;
  {
    StartedGame run(folder.path, 0, &server);
    Play(run, "Ash", 12);
    id = run.Get().PlayerManager().PlayerId();
    // Older games had keys that anybody could work out.
    Engine::Json document = run.Saves().GenerateSave().Data();
    const std::string key = run.Get().PlayerManager().Player().PrivateKey;
    const std::string text = Engine::ReplaceAll(document.Text(), key, std::string(64, 'a'));
    oldSave =
        run.Saves().SaveCodecFactory().Create()->EncodeSave({Engine::Json::Parse(text), {}}).EncodedData;
  }
  const StartedServer other;
  const auto idAfterStart = [&](double time, const StartedServer& with, const std::string& top) {
    StartedGame run(folder.path, time, &with);
    run.Pass(kStart + 1);
    const PlayerState player = run.Get().PlayerManager().Player();
    EXPECT_EQ(player.PrivateKey.size(), 32u);
    EXPECT_EQ(ToText(Top(run, "all_time")), top);
    run.Leave();
    return player.Id;
  };
  Engine::WriteFile(folder.path / "main.state", oldSave);
  EXPECT_EQ(idAfterStart(100, other, "1. Ash 12.0"), id);
  EXPECT_EQ(idAfterStart(200, other, "1. Ash 12.0"), id);
  EXPECT_EQ(other.Visits("/game/player/create").size(), 1u);

  EXPECT_NE(idAfterStart(300, server, "1. Ash 12.0, 2. Ash 12.0"), id) << "there the id has another key";
}

TEST_F(PlayerManagerTest, PlayersFindEachOtherInTheTop) {
  const ScratchFolder other;
  {
    StartedGame run(folder.path, 0, &server);
    Play(run, "Ash", 12);
    run.Leave();
  }
  {
    StartedGame run(other.path, 100, &server);
    Play(run, "Bo", 5);
    const UserTopResponse top = Top(run, "all_time");
    EXPECT_EQ(ToText(top), "1. Ash 12.0, 2. Bo 5.0");
    EXPECT_EQ(top.LocalUserInfo.Place, 2);
    EXPECT_TRUE(top.LocalUserInfo.Profile->IsLocal());
    const auto& ash = *top.PlayersList.at(0).Profile;
    EXPECT_EQ(ash.Country(), "de");
    EXPECT_TRUE(*ash.Icon() == GameCore::PredefinedIcon(3));
    run.Leave();
  }
  StartedGame run(other.path, 8 * kDay, &server);
  Play(run, "", 2);
  EXPECT_EQ(ToText(Top(run, "weekly")), "1. Bo 2.0") << "Ash has not played this week";
  EXPECT_EQ(ToText(Top(run, "all_time")), "1. Ash 12.0, 2. Bo 7.0");
}

TEST_F(PlayerManagerTest, KeepsANewProfileOnlyIfTheServerTakesIt) {
  StartedGame run(folder.path, 0, &server);
  Play(run, "Ash", 1);
  run.Get().CurrencyManager().AddCurrency(CurrencyType::Crystals, 70);
  const PlayerState& player = run.Get().PlayerManager().Player();
  const auto rename = [&](const std::string& nick, const std::string& answer = "Buttons/Ok") {
    std::string outcome;
    Feature().PlayerCore().UpdatePlayerRequest(
        nick, nullptr, "fr", false, [&] { outcome = "renamed"; },
        [&](std::int64_t code, const std::string&) { outcome = std::to_string(code); });
    run.Pass(1);
    for (auto* button : Engine::FindShown(answer)) button->Get<Engine::Button>().Clicked.Raise();
    run.Pass(1);
    return outcome + ", " + player.Nick + " has " +
           Engine::Json(double(run.Get().CurrencyManager().GetCurrencyAmount(CurrencyType::Crystals))).Text();
  };
  const auto sentNick = [&] {
    Engine::HttpFields fields = server.Visits("/game/player/update").back().fields;
    return std::ranges::find(fields, "Player[nick]", &Engine::HttpFields::value_type::first)->second;
  };
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, "/game/player/update");
  EXPECT_EQ(rename("Birch"), "-1, Ash has 70.0");
  EXPECT_EQ(sentNick(), "Birch") << "the server has taken it";
  server.Get().misbehaviours.End();
  run.Pass(60);
  EXPECT_EQ(sentNick(), "Ash") << "so the others see him again as he sees himself";
  EXPECT_EQ(rename("Birch", "Buttons/Cancel"), "-199, Ash has 70.0") << "he doesn't want to pay";
  EXPECT_EQ(rename("Birch"), "renamed, Birch has 20.0");
  EXPECT_EQ(rename("Cedar", "nothing"), "-200, Birch has 20.0") << "he can't pay, and isn't asked";
}

TEST_F(PlayerManagerTest, WhoLeavesBeforeTheAnswerHasNoProfileThatHeHasNotPaid) {
  {
    StartedGame run(folder.path, 0, &server);
    Play(run, "Ash", 1);
    Feature().PlayerCore().UpdatePlayerRequest("Birch", nullptr, "fr", true, {}, {});
    run.Leave();
  }
  StartedGame run(folder.path, 100, &server);
  run.Pass(kStart);
  EXPECT_EQ(run.Get().PlayerManager().Player().Nick, "Ash");
  EXPECT_EQ(run.Get().PlayerManager().Player().Country, "de");
}

TEST_F(PlayerManagerTest, WhoSpendsThePriceOfHisProfileBeforeTheAnswerPaysItLater) {
  {
    StartedGame run(folder.path, 0, &server);
    Play(run, "Ash", 1);
    SetMoney(CurrencyType::Crystals, 70);
    Feature().PlayerCore().UpdatePlayerRequest("Birch", nullptr, "fr", false, {}, {});
    run.Pass(1);
    for (auto* button : Engine::FindShown("Buttons/Ok")) button->Get<Engine::Button>().Clicked.Raise();
    SetMoney(CurrencyType::Crystals, 30);
    run.Pass(1);
    EXPECT_EQ(run.Get().PlayerManager().Player().Nick, "Birch");
    SetMoney(CurrencyType::Crystals, 60);
    run.Leave();
  }
  StartedGame run(folder.path, 100, &server);
  run.Pass(kStart);
  EXPECT_EQ(Money(CurrencyType::Crystals), 10);
}

TEST_F(PlayerManagerTest, KeepsBadges) {
  {
    StartedGame run(folder.path);
    run.Pass(kStart);
    CoreGameAdapter adapter(run.Get());
    adapter.SetActiveBadge({"player_life_time", 2});
    adapter.SetUnlockedBadges({GameCore::PlayerBadge("player_life_time"), GameCore::PlayerBadge("perks")});
    run.Leave();
  }
  StartedGame run(folder.path, 100);
  run.Pass(kStart);
  const CoreGameAdapter adapter(run.Get());
  EXPECT_EQ(adapter.ActiveBadge().Id, "") << "he has no Pro, with which one is worn";
  ASSERT_EQ(adapter.UnlockedBadges().size(), 2u);
  EXPECT_EQ(adapter.UnlockedBadges()[1].Id(), "perks");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
