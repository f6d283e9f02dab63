// Gifts between clan mates, while answers get lost and the game is killed. The player has to receive each
// gift once, and pay once for his own.

#include <gtest/gtest.h>

#include <filesystem>
#include <optional>

#include "clans/modules/warehouse/Warehouse.h"
#include "clans/service/clanserver/ResourceCommands.h"
#include "clans/service/core/ClansFeature.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "host/Wallet.h"
#include "host/gifts/Stock.h"
#include "scene/Scenes.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/ClanRecords.h"
#include "support/JoinedAssets.h"
#include "support/StartedServer.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::HomeServer::Misbehaviour;
namespace fs = std::filesystem;

constexpr const char* kGrab = "/clans/clan-user/grab-resources";
constexpr const char* kGive = "/clans/clan-user/give-resource";

class GiftsTest : public testing::Test {
 protected:
  GiftsTest() {
    server.setup.clanParameters = Engine::ReadFile(TEST_ASSETS "/parameters/clans_defaults.json");
    // The server is started again so that it runs with the parameters set above.
    server.Stop();
    server.Start();
    Play();
    playerId = TheClans().State().Game()->PlayerId();
    TheClans().PlayerCore().RegisterPlayer("Wren", nullptr, "de", {}, {});
    Pass(1);
    // Writes the clan straight into the server's database, with the player as its head and the
    // mate as a member. The game knows nothing of this until Validate asks.
    AtServer([&](const Quenvale::HomeServer::Request& request) {
      const auto clan = Quenvale::HomeServer::FoundClan(request, {.adminId = playerId, .Title = "Embers"});
      request.database.Rows("INSERT INTO players (player_id, time) VALUES ('mate', 0)");
      Quenvale::HomeServer::Enter(request, {"mate", clan, ClanRole::Member});
    });
    TheClans().Validate({}, {});
    Pass(2);
  }

  // Starts the game again, as if it had been killed before.
  void Play() {
    application.reset();
    application.emplace(
        Engine::Options{.headless = true, .dataFolder = data.path, .assetFolder = assets.Path()});
    // Both clocks go on from the time already played, so a new start doesn't turn time back.
    Engine::The<Engine::Clock>().Simulate(1700000000 + time, 5000 + time);
    server.Connect();
    Engine::Detach(Engine::The<Engine::Scenes>().Load("host"));
    Pass(5);
  }
  // PlayWithRememberedSave starts the game as if it had saved nothing since Remember.
  void Remember() { CopyData(data.path, remembered.path); }
  void PlayWithRememberedSave() {
    // The old application has to be gone before its folder is replaced, or it could still write
    // into the restored save.
    application.reset();
    CopyData(remembered.path, data.path);
    Play();
  }
  static void CopyData(const fs::path& from, const fs::path& to) {
    // Emptied first, so that no file newer than the copy is left behind.
    fs::remove_all(to);
    fs::copy(from, to, fs::copy_options::recursive);
  }

  void Pass(double seconds) {
    time += seconds;
    // Only frames that really ran are counted. Taking 0.1 from 1 ten times leaves a tiny rest
    // instead of 0, and the margin of 0.01 keeps that from costing an eleventh frame.
    while (seconds > 0.01) {
      if (Engine::The<Engine::FrameLoop>().SimulateFrame(0.1)) seconds -= 0.1;
    }
  }
  // Opens the database beside the running server and uses the same simulated time as the game.
  // Keep comes after act, so changes are kept only when act has come to its end.
  void AtServer(const std::function<void(const Quenvale::HomeServer::Request&)>& act) const {
    Quenvale::HomeServer::Database database(server.setup.dataFolder / "server.db");
    Quenvale::HomeServer::Transaction transaction(database);
    act({{}, 1700000000 + static_cast<std::int64_t>(time), database, server.setup});
    transaction.Keep();
  }
  void Validate() {
    FindWarehouse()->ValidateWithServer({}, {});
    Pass(2);
  }
  // Gifts that have been received but not yet passed on to the game, so they don't show in Wood.
  static std::size_t Held() { return FindWarehouse()->State().IncomingDonations().size(); }
  static double Wood() { return Engine::The<Wallet>().Amount("wood"); }

  StartedServer server;
  JoinedAssets assets{GAME_ASSETS, TEST_ASSETS};
  ScratchFolder data;
  ScratchFolder remembered;
  double time = 0;
  // Declared after the folders and the server, and so destroyed before them: the application never
  // outlives the files it works on.
  std::optional<Engine::Application> application;
  std::string playerId;
};

TEST_F(GiftsTest, AreReceivedOnceWhateverGetsLost) {
  const double before = Wood();
  // Asks for far more than the 181 gifts below, so they don't fill the request.
  FindWarehouse()->RequestResource(Stock::All().front(), 1000, {}, {});
  Pass(1);
  // Each gift is worth 1, so the number of gifts equals the wood they bring. The SELECT relies on
  // the player's request being the only one in the table.
  AtServer([](const auto& request) {
    for (int i = 0; i < 181; ++i) {
      request.database.Rows(
          "INSERT INTO resource_gifts (donation_id, request_id, player_id, value) "
          "SELECT ?, request_id, 'mate', 1 FROM resource_requests",
          {std::to_string(i)});
    }
  });
  // This save knows the request but none of the gifts. Each return to it makes the game ask for
  // all of them again.
  Remember();

  // The server refuses the batch that comes second.
  const auto note = server.setup.onVisit;
  // The earlier handler still runs first, so visits are noted as before. The misbehaviour begins
  // on one visit and ends on another, which leaves a single batch refused.
  server.setup.onVisit = [&](const auto& visit) {
    note(visit);
    if (visit.path != kGrab) return;
    const std::size_t batches = server.Visits(kGrab).size();
    if (batches == 1) server.Get().misbehaviours.Begin({Misbehaviour::Kind::ErrorCode, 100}, kGrab);
    if (batches == 2) server.Get().misbehaviours.End();
  };
  server.Stop();
  server.Start();
  server.Connect();
  std::string outcome;
  for (int i = 0; i < 2; ++i) {  // the second call joins the first one
    FindWarehouse()->ValidateWithServer([&] { outcome += "done "; },
                                        [&](auto&&...) { outcome += "failed "; });
  }
  Pass(2);
  // Both callers hear of the failure although two of the three batches arrived.
  EXPECT_EQ(outcome, "failed failed ");
  EXPECT_EQ(server.Visits(kGrab).size(), 3u);
  // Which batch is refused isn't fixed: without one of 90 there are 181 - 90 = 91, without the
  // last there are 180.
  EXPECT_TRUE(Held() == 91 || Held() == 180) << Held() << ": all but one of the batches 90, 90 and 1";

  PlayWithRememberedSave();  // killed before it was saved
  Validate();
  // The server had already handed out most of these, and has to do so again for a game that lost
  // them.
  EXPECT_EQ(Held(), 181u);
  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, kGrab);
  PlayWithRememberedSave();
  EXPECT_EQ(Held(), 0u) << "all answers got lost";
  server.Get().misbehaviours.End();
  Validate();
  EXPECT_EQ(Held(), 181u);

  // Now the gifts become wood. The server may name them once more, but the game has to know them
  // by then.
  FindWarehouse()->SendAllIncomingDonationsToGame();
  Validate();
  EXPECT_EQ(Held(), 0u) << "the server still tells of them";
  EXPECT_EQ(Wood(), before + 181);
}

TEST_F(GiftsTest, ArePaidOnceWhateverGetsLost) {
  // The mate wants 30 of the wood, and the end is so far away that the request can't run out
  // during the test.
  AtServer([](const auto& request) {
    request.database.Rows(
        "INSERT INTO resource_requests (request_id, player_id, clan_id, time, ends, resource_type, "
        "resource_id, "
        "value) SELECT 'r', player_id, clan_id, 0, 1e12, 1, 1, 30 FROM clan_users WHERE player_id = 'mate'");
  });
  const auto item = std::make_shared<ClanChatFeedItem>();
  // Has to agree with the row above, as it stands for the entry the player would see in the chat.
  item->info = {.requestId = "r", .resourceType = 1, .resourceId = 1, .value = 30};
  const double before = Wood();
  const auto give = [&] {
    FindWarehouse()->SendResource(item, {}, {}, {});
    Pass(2);
  };

  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, kGive);
  give();
  server.Get().misbehaviours.End();
  EXPECT_EQ(Wood(), before) << "nobody knows";
  // The server had counted the first gift, so this press settles that one: 10 in all, not 20.
  give();
  EXPECT_EQ(Wood(), before - 10) << "the same gift again";

  server.Get().misbehaviours.Begin({Misbehaviour::Kind::CutOff}, kGive);
  give();
  server.Get().misbehaviours.End();
  Play();  // killed before the answer
  // The game was killed without knowing the outcome. Validating alone, with no further press,
  // settles the second gift.
  Validate();
  EXPECT_EQ(Wood(), before - 20);

  give();
  EXPECT_FALSE(FindWarehouse()->CanDonate("r"));
  AtServer([](const auto& request) {
    // Four presses have made three gifts of 10, which fill the request of 30.
    EXPECT_EQ(request.database.Row("SELECT cur_value FROM resource_requests")["cur_value"].ToInt(), 30);
  });
  EXPECT_EQ(Wood(), before - 30);
}

}  // namespace
}  // namespace Host
