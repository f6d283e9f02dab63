#include "ServerTest.h"

#include <chrono>

#include "core/clock/TimeModule.h"
#include "game/model/bootstrap/StartedGame.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::HttpFailure;
using Kind = Misbehaviour::Kind;
using TimeModule = GameCore::Features::Chronometer::TimeModule;

TEST_F(ServerTest, GoesByTheTimeOfTheGamesOnlyWhenThatIsSimulated) {
  const auto time = [this] { return Ask("/api/gettime", {{"rand_key", "5"}})["response"]["time"].ToInt64(); };
  EXPECT_EQ(time(), 1700000000);
  PassDays(1);
  EXPECT_EQ(time(), 1700086400);
  PassDays(-1);
  EXPECT_EQ(time(), 1700086400) << "nobody turns back the server's clock";

  server.setup.isSimulated = false;
  server.Stop();
  server.Start();
  server.Connect();
  EXPECT_GT(time(), 1700086400 + 86400);
}

TEST_F(ServerTest, SetsADamagedDatabaseAside) {
  const Player player = Create();
  const std::filesystem::path file = server.setup.dataFolder / "server.db";
  server.Stop();
  const std::string whole = Engine::ReadFile(file);
  const std::string damaged[] = {"no database at all", whole.substr(0, whole.size() / 2),
                                 whole.substr(0, 4096) + std::string(whole.size() - 4096, 'x')};
  int number = 0;
  for (const std::string& bytes : damaged) {
    SCOPED_TRACE(++number);
    Engine::WriteFile(file, bytes);
    server.Start();
    server.Connect();
    EXPECT_EQ(Engine::ReadFile(file.string() + ".damaged" + std::to_string(number)), bytes);
    EXPECT_EQ(Update(player, "4")["error_code"].ToInt(), 0);
    server.Stop();
  }
}

TEST_F(ServerTest, MisbehavesAsItIsToldAndNoLonger) {
  const Player player = Create();
  const struct {
    Misbehaviour misbehaviour;
    HttpFailure failure;
    int status;
    std::string body;
  } cases[] = {
      {{Kind::ErrorCode, 12}, HttpFailure::None, 200, R"({"error_code":12,"error_message":"On purpose"})"},
      {{Kind::HttpStatus, 503}, HttpFailure::Status, 503, ""},
      {{Kind::NoJson}, HttpFailure::None, 200, "<html>Please log in</html>"},
      {{Kind::WrongKind}, HttpFailure::None, 200, R"({"error_code":0,"response":"What?"})"},
      {{Kind::CutOff}, HttpFailure::Connection, 200, R"({"error_code":0,"response":{)"},
      {{Kind::Late, 1}, HttpFailure::TimedOut, 0, ""},
      {{Kind::Silent}, HttpFailure::TimedOut, 0, ""},
  };
  const Engine::HttpFields fields{{"Player[player_id]", player.id},
                                  {"Player[score]", "1"},
                                  {"key", Engine::Md5(player.id + "1" + player.key + keys.gameServerSecret)}};
  for (const auto& [misbehaviour, failure, status, body] : cases) {
    SCOPED_TRACE(Engine::NameOf(misbehaviour.kind));
    server.Get().misbehaviours.Begin(misbehaviour, "/game/player/update");
    const Engine::HttpAnswer answer = Post("/game/player/update", fields, 0.2);
    EXPECT_EQ(answer.failure, failure) << answer.error;
    EXPECT_EQ(answer.status, status);
    EXPECT_EQ(answer.body, body);
    EXPECT_TRUE(Post("/vorn/firstcheck", {}).IsSuccess()) << "the others are as ever";
  }
  server.Get().misbehaviours.End();
  EXPECT_TRUE(Post("/game/player/update", fields).IsSuccess());
  EXPECT_EQ(server.Visits("/game/player/update").size(), std::size(cases) + 1);

  server.Get().misbehaviours.Begin({Kind::Silent});
  Post("/vorn/firstcheck", {}, 0.1);
  server.Stop();  // waits for nobody
}

TEST(OwnServer, GivesTheGameItsTimeWhichStandsStillUntilThen) {
  StartedServer server;
  server.Get().misbehaviours.Begin({Kind::Late, 0.3}, "/api/gettime");
  const ScratchFolder folder;
  Emberfield::Model::StartedGame game(folder.path, 0, &server);
  game.Pass(3);
  EXPECT_TRUE(TimeModule::IsValid());
  EXPECT_NEAR(TimeModule::ActualTime(), 1700000003, 1);
  EXPECT_EQ(game.errors, "");
}

}  // namespace
}  // namespace Quenvale::HomeServer
