// The game has to start even if its makers made a mistake in a parameter file on the server.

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
    // The backend reads its file before the download, and the new one at the second start.
    for (const double time : {0, 100}) {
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
