#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameServer {

// The player's scores at the end of each of the last seven days.
class WeeklyScores {
 public:
  struct Day {
    double score = 0;
    std::int64_t spheres = 0;
  };

  // Records the scores for the day of `timestamp`. Days without scores get those of the day before. After a
  // week without scores, the list starts again.
  void Update(std::int64_t timestamp, Day current);
  void Reset(std::int64_t timestamp, Day current);
  void ResetSpheres();

  double ScoreGain() const { return days.empty() ? 0 : days.back().score - days.front().score; }
  std::int64_t SpheresGain() const { return days.empty() ? 0 : days.back().spheres - days.front().spheres; }

  void Describe(Engine::Fields& field);

 private:
  std::int64_t firstDay = -1;  // Unix time of 00:00 UTC; -1 if there are no days
  std::int64_t lastDay = -1;
  std::vector<Day> days;  // at most seven
};

}  // namespace Quenvale::GameServer
