#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::HomeServer {

class Request;

// A player has one score, whichever server hears it, and stands with it in all tops: "all_time", "weekly" and
// "daily".
void SaveScore(const Request& request, const std::string& playerId, double score);

// The day that a top has at this time. Refuses if there is no such top.
inline constexpr std::int64_t kForAllTime = 0;
std::int64_t DayOfTop(const std::string& top, std::int64_t time);

}  // namespace Quenvale::HomeServer
