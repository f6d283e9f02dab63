#pragma once

#include <optional>
#include <source_location>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "data/Json.h"

namespace Quenvale::HomeServer {

class Request;

// The result of a command: the "response" of the usual JSON answer, or else a file or a line of text.
struct Answer {
  Answer(Engine::Json response) : response(std::move(response)) {}
  static Answer File(std::string bytes, std::string_view type) {
    Answer answer{Engine::Json()};
    answer.file = std::move(bytes);
    answer.type = type;
    return answer;
  }
  static Answer Line(const std::string& text) { return File(text + "\n", "text/plain; charset=utf-8"); }
  static Answer NotFound(const std::string& reason) {
    Answer answer = Line(reason);
    answer.status = 404;
    return answer;
  }

  Engine::Json response;
  std::optional<std::string> file;
  std::string type = "application/json";
  int status = 200;
};

// One of the game's servers, or a part of one: its path, its commands and its database tables. Several may
// share a path. A constant in a module's own .cpp adds it to the server before main begins:
//
//   const Module game("/game", kTables, {{"player/create", CreatePlayer}, {"player/update", UpdatePlayer}});
//
// A command without a name answers at the module's path itself. One named "*" answers all names that no other
// command has, see Request::PathEnd().
//
// Commands run on the server's thread, one after the other, and use nothing but their request and the log.
// Their changes to the database are undone if they throw. They must not keep anything in memory: the next
// request may reach another process with the same database.
class Module {
 public:
  using Command = Answer (*)(const Request& request);

  Module(std::string_view path, std::string_view tables,
         const std::vector<std::pair<std::string_view, Command>>& commands,
         std::source_location place = std::source_location::current());

  static const std::vector<const Module*>& All();
  // Null if no module has such a command.
  static Command Find(std::string_view path);

  const std::string_view tables;
};

}  // namespace Quenvale::HomeServer
