#include "server/Server.h"

#include <httplib.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <future>
#include <stdexcept>
#include <thread>
#include <vector>

#include "application/Log.h"
#include "network/Url.h"
#include "server/Module.h"
#include "server/Request.h"
#include "text/Numbers.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;

constexpr std::size_t kLargestRequest = 1 << 20;

std::string ErrorEnvelope(int code, const std::string& message) {
  return Json::Object({{"error_code", code}, {"error_message", message}}).Text();
}

// The library itself takes no form above 8 KB.
Engine::HttpFields ReadForm(const httplib::ContentReader& read) {
  std::string form;
  read([&form](const char* data, std::size_t length) {
    form.append(data, length);
    return true;
  });
  return Engine::DecodeForm(form);
}

// A file is a field like any other.
Engine::HttpFields ReadParts(const httplib::ContentReader& read) {
  Engine::HttpFields fields;
  const auto begin = [&fields](const httplib::MultipartFormData& part) {
    fields.emplace_back(part.name, "");
    return true;
  };
  read(begin, [&fields](const char* data, std::size_t length) {
    fields.back().second.append(data, length);
    return true;
  });
  return fields;
}

// A thread for each connection: who is kept waiting holds up nobody, and without requests there are no
// threads.
class ConnectionThreads final : public httplib::TaskQueue {
 public:
  void enqueue(std::function<void()> connection) override {
    std::erase_if(running, [](const std::future<void>& thread) {
      return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    running.push_back(std::async(std::launch::async, std::move(connection)));
  }
  void shutdown() override { running.clear(); }  // which waits for them

 private:
  std::vector<std::future<void>> running;
};

}  // namespace

struct Server::Reply {
  std::string body;
  std::string type = "application/json";
  std::string outcome = "ok";
  int status = 200;
  bool isCutOff = false;  // in its middle
};

// Takes requests from the network and gives back what the server says.
struct Server::Listener {
  explicit Listener(Server& owner);
  ~Listener();

  void Answer(const httplib::Request& request, Engine::HttpFields fields, httplib::Response& response);

  Server& owner;
  httplib::Server http;
  int port = 0;
  std::atomic<bool> ended = false;
  std::thread thread;
};

Server::Listener::Listener(Server& owner) : owner(owner) {
  http.new_task_queue = [] { return new ConnectionThreads; };
  http.set_payload_max_length(kLargestRequest);
  http.set_tcp_nodelay(true);        // else each answer takes 40 ms
  http.set_keep_alive_max_count(1);  // else the end waits for idle connections
  // The library's own options would let two servers share a port.
  http.set_socket_options([](socket_t socket) {
    const int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
  });
  http.Get("/.*", [this](const httplib::Request& request, httplib::Response& response) {
    const std::size_t mark = std::min(request.target.find('?'), request.target.size() - 1);
    Answer(request, Engine::DecodeForm(request.target.substr(mark + 1)), response);
  });
  http.Post("/.*", [this](const httplib::Request& request, httplib::Response& response,
                          const httplib::ContentReader& read) {
    Answer(request, request.is_multipart_form_data() ? ReadParts(read) : ReadForm(read), response);
  });

  port = owner.setup.port;
  const bool isBound =
      port == 0 ? (port = http.bind_to_any_port("127.0.0.1")) > 0 : http.bind_to_port("127.0.0.1", port);
  if (!isBound)
    throw std::runtime_error("The server can't have the port " + std::to_string(owner.setup.port));
  thread = std::thread([this] {
    http.listen_after_bind();
    ended = true;
  });
}

Server::Listener::~Listener() {
  // A server that does not run yet would not hear that it should stop.
  while (!http.is_running() && !ended) std::this_thread::yield();
  http.stop();
  thread.join();
}

void Server::Listener::Answer(const httplib::Request& request, Engine::HttpFields fields,
                              httplib::Response& response) {
  const Call call{.path = request.path,
                  .fields = std::move(fields),
                  .caller = request.remote_addr,
                  .server = request.get_header_value("Host")};
  const Reply reply = owner.Serve(call, request.get_header_value("x-simulated-time"));
  response.status = reply.status;
  if (!reply.isCutOff) return response.set_content(reply.body, reply.type);
  const auto sendHalf = [half = reply.body.substr(0, reply.body.size() / 2)](auto, auto,
                                                                             httplib::DataSink& sink) {
    sink.write(half.data(), half.size());
    return false;
  };
  response.set_content_provider(reply.body.size(), reply.type, sendHalf);
}

Server::Reply Server::Refused(const Refusal& refusal) {
  const int code = static_cast<int>(refusal.code);
  return {.body = ErrorEnvelope(code, refusal.what()),
          .outcome = "error " + std::to_string(code) + ": " + refusal.what()};
}

Server::Server(Setup givenSetup) : setup(std::move(givenSetup)), database(setup.dataFolder / "server.db") {
  for (const Module* module : Module::All()) database.Run(std::string(module->tables));
  listener = std::make_unique<Listener>(*this);
  address = "http://127.0.0.1:" + std::to_string(listener->port);
}

Server::~Server() {
  misbehaviours.End();
  listener.reset();
}

Server::Reply Server::Serve(const Call& call, const std::string& gameTime) {
  const std::int64_t time = TimeAfterHearing(gameTime);
  const auto misbehaviour = misbehaviours.Find(call.path);
  Reply reply;
  if (!misbehaviour || !misbehaviour->Refuses()) reply = Work(call, time);
  if (misbehaviour) Spoil(reply, *misbehaviour);
  if (setup.onVisit) setup.onVisit({call.path, call.fields, reply.outcome});
  if (misbehaviour) misbehaviours.Wait(call.path, *misbehaviour);
  return reply;
}

// One server for several games follows the one that is ahead: its time never goes back.
std::int64_t Server::TimeAfterHearing(const std::string& gameTime) {
  const std::lock_guard lock(working);
  const double heard = Engine::ParseDouble(gameTime).value_or(0);
  latestGameTime = std::max(latestGameTime, Engine::ToInt64Saturated(heard));
  if (setup.isSimulated && latestGameTime > 0) return latestGameTime;
  return std::chrono::duration_cast<std::chrono::seconds>(std::chrono::system_clock::now().time_since_epoch())
      .count();
}

Server::Reply Server::Work(const Call& call, std::int64_t time) {
  const std::lock_guard lock(working);
  try {
    const Module::Command command = Module::Find(call.path);
    if (!command) throw Refusal(ErrorCode::UnknownCommand, "There is no such command");
    Transaction transaction(database);
    Answer answer = command(Request(call, time, database, setup));
    transaction.Keep();
    if (answer.file) {
      return {.body = std::move(*answer.file), .type = answer.type, .status = answer.status};
    }
    return {.body = Json::Object({{"error_code", 0}, {"response", std::move(answer.response)}}).Text()};
  } catch (const Refusal& refusal) {
    return Refused(refusal);
  } catch (const std::exception& error) {
    Engine::Log::Error("Server", call.path + ": " + error.what());
    return Refused({ErrorCode::Fault, "The server has failed"});
  }
}

void Server::Spoil(Reply& reply, const Misbehaviour& misbehaviour) {
  using enum Misbehaviour::Kind;
  const int number = static_cast<int>(misbehaviour.number);
  reply.outcome = Engine::NameOf(misbehaviour.kind) + ", as it was told to";
  if (misbehaviour.kind == ErrorCode) reply.body = ErrorEnvelope(number, "On purpose");
  if (misbehaviour.kind == HttpStatus) reply.status = number;
  if (misbehaviour.kind == NoJson) reply.body = "<html>Please log in</html>";
  if (misbehaviour.kind == WrongKind) reply.body = R"({"error_code":0,"response":"What?"})";
  reply.isCutOff = misbehaviour.kind == CutOff || misbehaviour.kind == Silent;
}

}  // namespace Quenvale::HomeServer
