// What becomes of the game when its makers slip in a parameter file that the server sends.

#include <gtest/gtest.h>

#include "Player.h"
#include "data/Files.h"
#include "support/ScratchFolder.h"

namespace Quenvale::Emberfield {
namespace {

using Engine::Json;

TEST(ParameterFilesTest, TheGameStartsWithAnyAndTheLogNamesThem) {
  const struct {
    const char* what;
    std::function<std::string(const std::string&)> spoil;
  } slips[] = {
      {"without the last bracket", [](const std::string& text) { return text.substr(0, text.rfind('}')); }},
      {"without an entry",
       [](const std::string& text) {
         Json file = Json::Parse(text);
         file.Remove(file.Members()[0].first);
         return file.Text();
       }},
      {"with a wrong value",
       [](const std::string& text) {
         Json file = Json::Parse(text);
         file.Set(file.Members()[0].first, Json::Array({-1}));
         return file.Text();
       }},
  };
  const auto files = Engine::ListFolder(GAME_ASSETS "/parameters");
  for (const auto& [what, spoil] : slips) {
    SCOPED_TRACE(what);
    const ScratchFolder folder;
    const StartedServer server;
    for (const auto& file : files) {
      server.WriteAsset("files/" + file.filename().string(), spoil(Engine::ReadFile(file)));
    }
    std::string errors;
    for (const double time : {0, 100}) {  // the backend reads its own file before it asks for new ones
      Player player(folder.path, time, &server);
      EXPECT_TRUE(Player::IsShown("Bar/Heroes"));
      player.Leave();
      errors += player.Errors();
    }
    for (const auto& file : files) {
      const std::string name = file.filename();
      EXPECT_NE(errors.find("The built-in " + name + " holds"), std::string::npos) << name;
    }
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield
