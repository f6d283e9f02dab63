#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "server/Request.h"

namespace Quenvale::HomeServer {

// What residents have said in one chat, so that they don't repeat themselves as long as anybody can read it.
// Nor do they repeat, as far as the lines go, what its readers have heard in clans that they have left. Asks
// for lines have to come in the order of their times.
class SaidLines {
 public:
  SaidLines(const Request& request, std::string clanId) : request(request), clanId(std::move(clanId)) {}

  // One that nobody has said within the chat's memory, or else the one that was said longest ago. The chance
  // says where the search begins, from 0 to below 1.
  std::size_t Choose(const std::vector<std::string>& lines, std::int64_t time, double chance);
  // The line that was said then; the size of the list if there is none.
  std::size_t SaidAt(const std::vector<std::string>& lines, std::int64_t time);

 private:
  using Latest = std::map<std::string, std::int64_t>;  // when each was said
  void Read();

  const Request& request;
  std::string clanId;
  std::optional<Latest> here;  // once somebody has asked
  Latest elsewhere;            // where readers were before
  std::int64_t lastHeard = 0;  // there
};

// Keeps what players can read in the clan that they are about to leave. Without a player it is all of them.
void KeepHeardLines(const Request& request, const std::string& clanId, const std::string& playerId = {});

}  // namespace Quenvale::HomeServer
