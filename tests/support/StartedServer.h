#pragma once

#include <algorithm>
#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "application/Application.h"
#include "data/Fields.h"
#include "data/Files.h"
#include "frame/FrameLoop.h"
#include "network/Network.h"
#include "server/Server.h"
#include "support/ScratchFolder.h"

// The game's own server, for tests of code that talks to it. It has the shipped keys, but flags, codes and
// files of the test's own. It can outlive the application, so that a player can come back to it.
//
//   StartedServer server;
//   server.WriteAsset("codes.json", R"({ "EMBER-1": { "gems": 5 } })");
//   server.Connect();
//   server.Get().misbehaviours.Begin({Misbehaviour::Kind::Late, 6}, "/vorn/code/use");
//   EXPECT_EQ(server.Visits("/game/player/create").size(), 1);
class StartedServer {
 public:
  using Visit = Quenvale::HomeServer::Visit;

  StartedServer() {
    const auto shipped = [](const std::string& name) {
      return Engine::Json::Parse(Engine::ReadFile(GAME_ASSETS "/settings/" + name + ".json"));
    };
    setup.dataFolder = data.path;
    setup.assetFolder = assets.path;
    Engine::ReadStrictly(shipped("ServerKeys")["ServerKeys"], setup.keys, "ServerKeys");
    setup.badges = Quenvale::Clans::DemandsOf(shipped("clans/PlayerBadges")["UserBadgePackConfig"],
                                              shipped("clans/ClanBadges")["ClanBadgePackConfig"]);
    setup.clanParameters = Engine::ReadFile(GAME_ASSETS "/parameters/clans_defaults.json");
    setup.timeKey = shipped("Chronometer")["TimeModuleParams"]["apiKey"].ToString();
    setup.isSimulated = true;
    setup.onVisit = [this](const Visit& visit) {
      const std::lock_guard lock(mutex);
      visits.push_back(visit);
    };
    Start();
  }

  // An asset of the server, such as "flags.json" or "files/main_defaults.json". It holds from the next
  // request on.
  void WriteAsset(const std::string& name, std::string_view text) const {
    const std::filesystem::path path = assets.path / name;
    Engine::CreateFolder(path.parent_path());
    Engine::WriteFile(path, text);
  }

  // Makes the server send one of the game's parameter files with these changes.
  void SendParameters(const std::string& name, const Engine::Json& changes) const {
    Engine::Json file = Engine::Json::Parse(Engine::ReadFile(GAME_ASSETS "/parameters/" + name));
    for (const auto& [entry, value] : changes.Members()) file.Set(entry, value);
    WriteAsset("files/" + name, file.Text());
  }

  // Makes this the home server of the present application. Timeouts are long, since the machine may be busy.
  void Connect() const {
    auto& network = Engine::The<Engine::Network>();
    network.SetHomeServer(server->Address());
    network.SetTimeoutFactor(30);
  }

  Quenvale::HomeServer::Server& Get() const { return *server; }

  // All requests for this command so far.
  std::vector<Visit> Visits(std::string_view path) const {
    const std::lock_guard lock(mutex);
    std::vector<Visit> found;
    std::ranges::copy_if(visits, std::back_inserter(found),
                         [&](const Visit& visit) { return visit.path == path; });
    return found;
  }

  // Plays frames until the server has done the command that `ask` sends. The answer may come later.
  void HearVisit(std::string_view path, const std::function<void()>& ask) const {
    const std::size_t before = Visits(path).size();
    ask();
    auto& network = Engine::The<Engine::Network>();
    for (int idleFrames = 0; idleFrames < 30 && Visits(path).size() == before; ++idleFrames) {
      if (network.HasWork()) idleFrames = 0;
      network.WaitForWork(10);
      Engine::The<Engine::FrameLoop>().Frame(0);
    }
  }

  void Stop() { server.reset(); }
  // The new server has the same data folder, but another address.
  void Start() { server = std::make_unique<Quenvale::HomeServer::Server>(setup); }

  Quenvale::HomeServer::Setup setup;  // for the next start

 private:
  ScratchFolder data;
  ScratchFolder assets;
  mutable std::mutex mutex;
  std::vector<Visit> visits;
  std::unique_ptr<Quenvale::HomeServer::Server> server;  // destroyed first, since it still calls onVisit
};
