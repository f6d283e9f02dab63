#pragma once

#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "data/Digest.h"
#include "frame/Clock.h"
#include "network/Network.h"
#include "support/StartedServer.h"

namespace Quenvale::HomeServer {

// Asks the server as the game does, over the network and in simulated time.
class ServerTest : public testing::Test {
 protected:
  static constexpr double kPatience = 120;  // seconds: the machine may have other work

  ServerTest() { server.Connect(); }

  template <class Send>
  Engine::HttpAnswer Await(Send send) {
    Engine::HttpAnswer answer;
    send([&](const Engine::HttpAnswer& given) { answer = given; });
    while (network.HasWork()) {
      network.WaitForWork(1000);
      network.DeliverAnswers();
    }
    return answer;
  }
  Engine::HttpAnswer Get(const std::string& path) {
    return Await([&](auto handler) { network.Get({.url = path, .timeLimit = kPatience}, handler); });
  }
  Engine::HttpAnswer Post(const std::string& path, const Engine::HttpFields& fields,
                          double patience = kPatience) {
    return Await(
        [&](auto handler) { network.PostForm({.url = path, .timeLimit = patience}, fields, handler); });
  }
  // The whole answer, with its error code.
  Engine::Json Ask(const std::string& path, const Engine::HttpFields& fields) {
    return Engine::Json::TryParse(Post(path, fields).body);
  }
  // To the game server, with a signature over this text.
  Engine::Json AskSigned(const std::string& command, const std::string& text,
                         Engine::HttpFields fields = {}) {
    fields.emplace_back("rand_key", "0a1b2c");
    fields.emplace_back("key", Engine::Md5("0a1b2c" + text + keys.gameServerSecret));
    return Ask("/game/" + command, fields);
  }

  struct Player {
    std::string id;
    std::string key;
  };
  Player Create(const Engine::HttpFields& known = {}) {
    const Engine::Json answer = AskSigned("player/create", "", known)["response"];
    return {answer["player_id"].ToString(), answer["privk"].ToString()};
  }
  Engine::Json Update(const Player& player, const std::string& score, Engine::HttpFields fields = {}) {
    fields.emplace_back("Player[player_id]", player.id);
    fields.emplace_back("Player[score]", score);
    return AskSigned("player/update", player.id + score + player.key, fields);
  }

  void PassDays(int days) { Engine::The<Engine::Clock>().Skip(days * 86400.0); }

  Engine::Application application{Engine::Options{.headless = true, .now = 1700000000}};  // at 22:13
  Engine::Network& network = Engine::The<Engine::Network>();
  StartedServer server;
  const GameCore::ServerKeys& keys = server.setup.keys;
};

}  // namespace Quenvale::HomeServer
