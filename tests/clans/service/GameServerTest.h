#pragma once

#include <gtest/gtest.h>

#include <optional>
#include <string>

#include "application/Application.h"
#include "clans/service/gameserver/ServerConnection.h"
#include "clans/service/player/LocalPlayer.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "network/Network.h"
#include "support/StartedServer.h"

namespace Quenvale::GameServer {

// Talks to the game's own server, without a game.
class GameServerTest : public testing::Test {
 protected:
  GameServerTest() { server.Connect(); }

  void HearServer() {
    while (Engine::The<Engine::Network>().HasWork()) {
      Engine::The<Engine::Network>().WaitForWork(1000);
      Engine::The<Engine::FrameLoop>().Frame(0);
    }
  }
  template <class T, class Operation>
  std::optional<T> Ask(Operation operation) {
    std::optional<T> answer;
    operation([&](T given) { answer = std::move(given); },
              [](std::int64_t code, const std::string& message) { ADD_FAILURE() << code << " " << message; });
    HearServer();
    return answer;
  }

  // A player whom the server knows.
  LocalPlayer NewPlayer(const std::string& nick, double score) {
    const auto identity = Ask<PlayerIdentity>(
        [&](auto onSuccess, auto onFail) { connection.CreatePlayer({}, onSuccess, onFail); });
    LocalPlayer player;
    player.Id = identity->Id;
    player.PrivateKey = identity->PrivateKey;
    player.Nick = nick;
    player.Score = score;
    Send(player);
    return player;
  }
  void Send(const LocalPlayer& player) {
    Ask<UpdatePlayerData>([&](auto onSuccess, auto onFail) {
      connection.UpdatePlayer(player, player.Id, player.Id, onSuccess, onFail);
    });
  }

  Engine::Application application{
      Engine::Options{.headless = true, .assetFolder = GAME_ASSETS, .now = 1700000000}};
  StartedServer server;
  ServerConnection connection{"/game", nullptr};
};

}  // namespace Quenvale::GameServer
