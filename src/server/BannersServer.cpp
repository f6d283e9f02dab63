// The maker's other games, which the game shows to its players. Each is two files in "banners/": NAME.json
// says what it is, and NAME.png is its icon.

#include "data/Files.h"
#include "network/Url.h"
#include "server/Module.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;

constexpr const char* kPath = "/banners";
constexpr const char* kFolder = "banners";

Answer ListGames(const Request& request) {
  Json games = Json::Array();
  for (const std::filesystem::path& file : request.AssetsIn(kFolder)) {
    if (file.extension() != ".json") continue;
    Json game = request.Asset(kFolder / file.filename());
    game.Set("img", std::string(kPath) + "/" + Engine::EscapeUrl(file.stem().string()) + ".png");
    games.Add(std::move(game));
  }
  return Json::Object({{"banners", std::move(games)}});
}

// Compares the name with those of the files there, so that it can't lead out of the folder.
Answer SendIcon(const Request& request) {
  const std::string name = request.PathEnd();
  for (const std::filesystem::path& file : request.AssetsIn(kFolder)) {
    if (file.filename() == name && file.extension() == ".png") {
      return Answer::File(Engine::ReadFile(file), "image/png");
    }
  }
  return Answer::NotFound("There is no such icon");
}

const Module banners(kPath, "", {{"", ListGames}, {"*", SendIcon}});

}  // namespace
}  // namespace Quenvale::HomeServer
