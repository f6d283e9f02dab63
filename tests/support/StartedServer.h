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

// The game's own server, for tests of what talks to it. It has the shipped keys, but flags, codes and files
// of the test's own. It outlives the applications that play with it, so that a player can come back.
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

  // "flags.json", "codes.json", "files/main_defaults.json"; it holds from the next request on.
  void WriteAsset(const std::string& name, std::string_view text) const {
    const std::filesystem::path path = assets.path / name;
    Engine::CreateFolder(path.parent_path());
    Engine::WriteFile(path, text);
  }

  // One of the game's parameter files, with other values for these entries.
  void SendParameters(const std::string& name, const Engine::Json& changes) const {
    Engine::Json file = Engine::Json::Parse(Engine::ReadFile(GAME_ASSETS "/parameters/" + name));
    for (const auto& [entry, value] : changes.Members()) file.Set(entry, value);
    WriteAsset("files/" + name, file.Text());
  }

  // From now on it is the home server of the present application, which waits for it as long as a machine with
  // other work may need.
  void Connect() const {
    auto& network = Engine::The<Engine::Network>();
    network.SetHomeServer(server->Address());
    network.SetPatience(30);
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

  // Plays frames until the server has done a command that this asks for. The answer may come later.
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
  // With what the data folder holds now, and at another address.
  void Start() { server = std::make_unique<Quenvale::HomeServer::Server>(setup); }

  Quenvale::HomeServer::Setup setup;  // for the next start

 private:
  ScratchFolder data;
  ScratchFolder assets;
  mutable std::mutex mutex;
  std::vector<Visit> visits;
  std::unique_ptr<Quenvale::HomeServer::Server> server;  // the last, since it reports to the others
};
