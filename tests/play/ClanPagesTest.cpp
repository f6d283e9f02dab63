#include <gtest/gtest.h>

#include "Player.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/ClanBlockView.h"
#include "clans/ui/tops/SearchingController.h"
#include "data/Preferences.h"
#include "device/Device.h"
#include "game/model/currency/CurrencyManager.h"
#include "input/Input.h"
#include "scene/Scenes.h"
#include "support/ScratchFolder.h"

// The clans' pages, as players turn them.
namespace Quenvale::Emberfield {
namespace {

using Clans::TheClans;
using HomeServer::Misbehaviour;

class ClanPagesTest : public testing::Test {
 protected:
  static void Press(Player& player, std::string_view button, double seconds = 2) {
    player.Tap(button);
    player.Wait(seconds);
  }
  static void Type(Player& player, const std::string& text) {
    Engine::The<Engine::Input>().Type(text);
    player.Wait(0.2);
  }
  // Ends among the recommended clans.
  static void Register(Player& player, const std::string& name) {
    Engine::The<Engine::Preferences>().SetInt("mention_showed", 1);  // he knows how one answers in the chat
    Press(player, "Top/Clans");
    Type(player, name);
    Press(player, "OnKeyboard/Button");
    Press(player, "AtEdge/Button", 4);
  }
  static void Found(Player& player, const Clans::ClanEdit& edit) {
    Model::SetMoney(Model::CurrencyType::Crystals, 500);
    TheClans().CreateClanRequest(edit, {}, {});
    player.Wait(1);
    Press(player, "Buttons/Ok", 3);
  }
  static void PressBack(Player& player) {
    Engine::The<Engine::Input>().PressBack();
    player.Wait(0.2);
  }
  // The places in the clans' top.
  static std::vector<std::string> Rows() {
    std::vector<std::string> places;
    for (const auto& row : Engine::The<Engine::Scenes>().FindAll<Clans::ClanBlockViewController>()) {
      places.push_back(row->Object().GetPath("Place").Get<Engine::Text>().GetText());
    }
    return places;
  }
  void LetResidentsIn() const {
    server.WriteAsset("residents.json", Engine::ReadFile(GAME_ASSETS "/server/residents.json"));
  }

  const ScratchFolder wren, odo;
  StartedServer server;
};

TEST_F(ClanPagesTest, ANewcomerJoinsARecommendedClanAndFindsHimselfAmongItsMembers) {
  LetResidentsIn();
  Player player(wren.path, 0, &server);
  Register(player, "Wren");
  const std::string clan = player.Read("Clans/Rows/ClanRow/Title");
  Press(player, "Clans/Rows/ClanRow");
  EXPECT_EQ(player.Read("Head/Sign/ClanName"), clan);
  Press(player, "Actions/Join", 5);
  EXPECT_FALSE(player.IsShown("ClanTopPage")) << "the pages have closed";
  Press(player, "Tabs/Clan");
  EXPECT_EQ(player.Read("Marks/Below/Name"), "Wren") << "he is the last of them";
  EXPECT_TRUE(player.CanTap("Actions/Member/Leave"));
  EXPECT_EQ(player.Errors(), "");
}

TEST_F(ClanPagesTest, AnswersThatAreLateOrFailLeaveTheListAsThePlayerWantsIt) {
  LetResidentsIn();
  Player player(wren.path, 0, &server);
  Register(player, "Wren");
  Press(player, "Filters/Region", 0.5);
  Press(player, "FilterRow[1]", 3);
  EXPECT_EQ(player.Read("Filters/Region/Text"), "World");

  // The next page is asked for until it comes.
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::HttpStatus, 500}, "/clans/top/get-top");
  for (int i = 0; i < 4; ++i) player.ScrollDown();
  player.Wait(3);
  EXPECT_EQ(Rows().size(), 10u);
  server.Get().misbehaviours.End();
  player.ScrollDown();
  player.Wait(3);
  EXPECT_EQ(Rows().at(10), "#11");

  // The top comes when he searches again already.
  Press(player, "Container/ScrollToTop");
  Press(player, "Choices/Find");
  Press(player, "Controls/CloseKeyboard");
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::Late, 3}, "/clans/top/get-top");
  PressBack(player);
  Engine::The<Engine::Scenes>().FindFirst<Clans::SearchingController>()->EnableSearch();
  player.Wait(6);
  EXPECT_TRUE(player.IsShown("Clans/Recommended"));
  server.Get().misbehaviours.End();

  server.Get().misbehaviours.Begin({Misbehaviour::Kind::HttpStatus, 500}, "/clans/clan/search");
  Press(player, "Controls/CloseKeyboard");
  Press(player, "Search/Start");
  server.Get().misbehaviours.End();
  Press(player, "Message/Repeat", 3);
  EXPECT_TRUE(player.IsShown("Clans/Found"));
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::HttpStatus, 500}, "/clans/clan/search");
  Press(player, "Search/Start");
  server.Get().misbehaviours.End();
  PressBack(player);
  player.Wait(3);
  EXPECT_FALSE(player.IsShown("Message/Repeat")) << "only the search has failed";
  EXPECT_EQ(player.Read("Filters/Region/Text"), "World");
  EXPECT_EQ(Rows().size(), 10u);
}

// Odo asks to join Wren's clan.
TEST_F(ClanPagesTest, WhoAnswersARequestTwiceMakesNobodyAModerator) {
  {
    Player player(wren.path, 0, &server);
    Register(player, "Wren");
    const std::string id = TheClans().State().Game()->PlayerId();
    Found(player, {.adminId = id, .Title = "Owls", .Country = "us", .IsPublic = false});
    player.Leave();
  }
  std::string odoId;
  {
    Player player(odo.path, 0, &server);
    Register(player, "Odo");
    odoId = TheClans().State().Game()->PlayerId();
    Press(player, "Filters/Region", 0.5);
    Press(player, "FilterRow", 3);
    Press(player, "Clans/Rows/ClanRow");
    Press(player, "Actions/Join", 5);
    EXPECT_TRUE(player.IsShown("NoClan/Request")) << "he has only asked";
    player.Leave();
  }
  Player player(wren.path, kDay, &server);
  player.TakeDailyGift();
  Press(player, "Top/Clans", 3);
  Press(player, "Tabs/Clan", 3);
  Press(player, "Tabs/Requests");
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, "/clans/clan-user/promote-user");
  Press(player, "Buttons/Accept", 4);
  server.Get().misbehaviours.End();
  Press(player, "Buttons/Accept", 4);
  EXPECT_TRUE(player.IsShown("Result/Accepted"));
  EXPECT_EQ(player.Read("Members/Line/Value"), "2/30");
  Press(player, "Tabs/People");
  EXPECT_EQ(player.Read("Users/MemberRow[1]/Name"), "Odo");
  EXPECT_EQ(server.Visits("/clans/clan-user/promote-user").size(), 2u);
  TheClans().GetClan(TheClans().State().Clan(), {}, {});
  player.Wait(2);
  EXPECT_EQ(TheClans().State().Clan()->GetUserClanRole(odoId), Clans::ClanRole::Member);
}

TEST_F(ClanPagesTest, ANewBadgeIsWornWithProAndStaysUntilAnotherIsChosen) {
  Player player(wren.path, 0, &server);
  Register(player, "Wren");
  Press(player, "Controls/Close");
  const auto worn = [] { return TheClans().State().Game()->ActiveBadge().Id; };
  auto& badges = *Clans::FindPlayerBadges();
  badges.CoreBadges().UpdateTotalMessagesBadgeProgress();
  player.Wait(2);

  // The store may cancel, or never answer: then the offer comes back by itself.
  const std::string wear = "WithoutPro/Wear";
  Press(player, wear);
  Press(player, "Cancel");
  Press(player, wear);
  Press(player, "Silent", 10);
  EXPECT_FALSE(player.CanTap(wear));
  player.Wait(55);
  EXPECT_EQ(worn(), "");
  Model::StartedGame::Get().PlayerManager().SetSubscriptionId("pro");
  Press(player, wear);
  EXPECT_EQ(worn(), "player_total_messages");

  // A new name alone leaves the badge as it is.
  Press(player, "Head/Profile");
  Press(player, "Submit/Button");
  Press(player, "IconChooser/Next");
  Model::SetMoney(Model::CurrencyType::Crystals, 500);
  Press(player, "Submit/Button");
  Press(player, "Buttons/Ok", 3);
  EXPECT_EQ(worn(), "player_total_messages");
  EXPECT_EQ(player.Errors(), "");
}

TEST_F(ClanPagesTest, WhoHasInvitedAFriendFindsHimAndIsPaidOnce) {
  {
    Player player(wren.path, 0, &server);
    Register(player, "Wren");
    Press(player, "Controls/Close");
    Press(player, "Tabs/Invite");
    EXPECT_TRUE(player.IsShown("Nobody"));
    Press(player, "Link/Share");
    const std::string shared = Engine::The<Engine::Device>().Clipboard();
    Engine::The<Engine::Network>().Get({.url = shared.substr(shared.rfind(' ') + 1)}, [](const auto&) {});
    player.Wait(1);
    player.Leave();
  }
  std::string friendId;
  {
    Player other(odo.path, 60, &server);
    friendId = TheClans().State().Game()->PlayerId();
    other.Leave();
  }
  Player player(wren.path, 120, &server);
  player.TakeDailyGift();
  Press(player, "Top/Clans");
  EXPECT_EQ(player.Read("Tabs/Invite/Mark/Count"), "1");
  Press(player, "Tabs/Invite");
  EXPECT_EQ(player.Read("WaitingRow/Name"), "Player#" + friendId) << "he has no name yet";

  const double before = Money(Model::CurrencyType::Crystals);
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, "/referral/player/take-reward-for-list");
  Press(player, "WaitingRow/Take");
  server.Get().misbehaviours.End();
  EXPECT_EQ(Money(Model::CurrencyType::Crystals), before);
  Press(player, "WaitingRow/Take", 4);
  EXPECT_EQ(Money(Model::CurrencyType::Crystals), before + 60);
  EXPECT_FALSE(player.CanTap("WaitingRow/Take"));
  PressBack(player);
  player.Wait(1);
  EXPECT_FALSE(player.IsShown("Tabs/Invite/Mark"));
  EXPECT_EQ(player.Errors(), "");
}

}  // namespace
}  // namespace Quenvale::Emberfield
