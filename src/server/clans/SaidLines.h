#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "server/Request.h"

namespace Quenvale::HomeServer {

// Chooses what residents say in one chat. As far as there are enough lines, none is repeated while it can
// still be read there, and the latest are also new to readers from other clans. Ask for lines in the order of
// their times.
class SaidLines {
 public:
  SaidLines(const Request& request, std::string clanId) : request(request), clanId(std::move(clanId)) {}

  // The index of a line that nobody has said within kFeedMemory, or else of the one said longest ago. The
  // search begins at `chance`, from 0 to below 1.
  std::size_t Choose(const std::vector<std::string>& lines, std::int64_t time, double chance);
  // The index of the line that was said at `time`; the size of the list if there is none.
  std::size_t SaidAt(const std::vector<std::string>& lines, std::int64_t time);

 private:
  using Latest = std::map<std::string, std::int64_t>;  // when each line was last said
  void Read();

  const Request& request;
  std::string clanId;
  std::optional<Latest> here;  // in this chat; empty before the first call
  Latest elsewhere;            // in clans that the readers have left
  std::int64_t lastHeard = 0;  // the latest time in `elsewhere`
};

// Call it before a player leaves the clan, or all do: stores which lines of residents they could read.
void KeepHeardLines(const Request& request, const std::string& clanId, const std::string& playerId = {});

}  // namespace Quenvale::HomeServer
