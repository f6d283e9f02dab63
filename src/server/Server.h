#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <string>

#include "server/Database.h"
#include "server/Misbehaviour.h"
#include "server/Setup.h"

namespace Quenvale::HomeServer {

struct Call;
class Refusal;

// The game's own server: it stands on this machine alone, and answers for all modules (Module.h).
class Server {
 public:
  // Answers from now on. Throws when it can't.
  explicit Server(Setup setup);
  ~Server();

  const std::string& Address() const { return address; }  // "http://127.0.0.1:40123"

  Misbehaviours misbehaviours;

 private:
  struct Reply;
  struct Listener;

  // All of these run on the listener's threads.
  Reply Serve(const Call& call, const std::string& gameTime);
  Reply Work(const Call& call, std::int64_t time);
  static Reply Refused(const Refusal& refusal);
  static void Spoil(Reply& reply, const Misbehaviour& misbehaviour);
  std::int64_t TimeAfterHearing(const std::string& gameTime);

  const Setup setup;
  Database database;
  std::mutex working;  // one command at a time
  std::int64_t latestGameTime = 0;
  std::string address;
  std::unique_ptr<Listener> listener;  // the last, since it uses the others to its end
};

}  // namespace Quenvale::HomeServer
