/*
 * Gathers the fields and headers of one request and then starts it. The adding methods return the
 * command itself, so calls can be chained, and both ways of sending end in Start. Whatever the
 * request needs must therefore be added before the send, because Start passes on what has been
 * gathered by then.
 */
#include "clans/service/ServerCommand.h"

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Keys.h"
#include "device/Device.h"
#include "frame/Task.h"
#include "libs/network/NetworkApiRequest.h"
#include "libs/security/Security.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;

ServerCommand::ServerCommand(const std::string& server, const std::string& name) : url(server + "/" + name) {
  Add("os", GameCore::CommonKeys::osName);
  Add("rev", Engine::The<Engine::Device>().App().version);
}

ServerCommand& ServerCommand::Add(const std::string& name, Engine::Json value) {
  if (!value.IsNothing()) fields.Set(name, std::move(value));
  return *this;
}

ServerCommand& ServerCommand::AddUnlessEmpty(const std::string& name, const std::string& text) {
  return text.empty() ? *this : Add(name, text);
}

ServerCommand& ServerCommand::AddHeader(const std::string& name, const std::string& value) {
  headers.emplace_back(name, value);
  return *this;
}

// The digest covers the three texts joined without separators: "a", key "k" and "z" give the hash
// of "akz". The random key is sent along, since the digest can't be recomputed without it.
ServerCommand& ServerCommand::Sign(const std::string& first, const std::string& last) {
  using namespace GameCore::Security;
  const std::string randomKey = GetRandKey();
  Add("rand_key", randomKey);
  return Add("key", GetMD5Hash(first + randomKey + last, MD5Format::Lower));
}

void ServerCommand::SendForYesOrNo(const std::string& member, Block<bool> onSuccess, FailBlock onFail) {
  // Holds its own copies of the name and the callback, because the answer may come after this call
  // has returned.
  const auto read = [member, onSuccess = std::move(onSuccess)](const Engine::Json& response) {
    GameCore::DelegateUtils::SafeInvoke(onSuccess, response[member].ToBool());
  };
  Start(read, std::move(onFail));
}

void ServerCommand::Start(Block<const Engine::Json&> onResponse, FailBlock onFail) {
  const auto request = std::make_shared<GameCore::Networking::NetworkApiRequest>(
      url, fields, std::move(onResponse), std::move(onFail));
  // Headers have to be on the request before it starts.
  for (const auto& [name, value] : headers) request->AddHeader(name, value);
  Engine::Detach(request->Start());
}

}  // namespace Quenvale::Clans
