#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameServer {

// The scores of a player at the end of each of the last seven days, and so his gains in them.
class WeeklyScores {
 public:
  struct Day {
    double score = 0;
    std::int64_t spheres = 0;
  };

  // Of the day in which this moment lies. Days that were left out since the last one repeat that; after a
  // week without any, the player starts anew.
  void Update(std::int64_t timestamp, Day current);
  void Reset(std::int64_t timestamp, Day current);
  // The spheres of all days are gone.
  void ResetSpheres();

  double ScoreGain() const { return days.empty() ? 0 : days.back().score - days.front().score; }
  std::int64_t SpheresGain() const { return days.empty() ? 0 : days.back().spheres - days.front().spheres; }

  void Describe(Engine::Fields& field);

 private:
  std::int64_t firstDay = -1;  // 00:00 in UTC; -1: there is none
  std::int64_t lastDay = -1;
  std::vector<Day> days;  // at most seven
};

}  // namespace Quenvale::GameServer
