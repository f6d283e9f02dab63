#pragma once

#include <string>
#include <utility>

#include "data/Json.h"
#include "libs/network/DataConverter.h"
#include "network/HttpRequest.h"

namespace Quenvale::Clans {

// A command to the game server or the clan server: put together, signed, sent, and answered exactly once.
//
//   ServerCommand(server, "player/get-league").Add("player_id", id).Send<LeagueResponse>(onSuccess, onFail);
class ServerCommand {
 public:
  // The server's address has no slash at its end.
  ServerCommand(const std::string& server, const std::string& name);

  // A value that is missing is not sent. A list goes as "name[0]", "name[1]" and so on.
  ServerCommand& Add(const std::string& name, Engine::Json value);
  ServerCommand& AddUnlessEmpty(const std::string& name, const std::string& text);
  ServerCommand& AddHeader(const std::string& name, const std::string& value);

  // Shows that the sender knows the secrets in these texts. They are not sent, only a digest over the first,
  // a new random key and the last.
  ServerCommand& Sign(const std::string& first, const std::string& last);

  // Gives the answer as a record that names its fields. An answer of another form is a failure.
  template <Engine::Described Record>
  void Send(GameCore::Block<Record> onSuccess, GameCore::FailBlock onFail) {
    using namespace GameCore::Networking;
    Start(ConvertWith<RecordConverter<Record>>(std::move(onSuccess), onFail), onFail);
  }
  // For answers that are a yes or a no, in the member of that name. What is no yes is a no.
  void SendForYesOrNo(const std::string& member, GameCore::Block<bool> onSuccess, GameCore::FailBlock onFail);

 private:
  void Start(GameCore::Block<const Engine::Json&> onResponse, GameCore::FailBlock onFail);

  std::string url;
  Engine::Json fields = Engine::Json::Object();
  Engine::HttpFields headers;
};

}  // namespace Quenvale::Clans
