#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::HomeServer {

class Request;

// Saves the player's score unless it has fallen, and updates the tops with it.
void SaveScore(const Request& request, const std::string& playerId, double score);

// The "day" of the top in the table `standings`. Refuses the request if there is no such top.
inline constexpr std::int64_t kForAllTime = 0;
std::int64_t DayOfTop(const std::string& top, std::int64_t time);

}  // namespace Quenvale::HomeServer
