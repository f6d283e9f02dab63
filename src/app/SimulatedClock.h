#pragma once

#include <filesystem>

namespace App {

// Lets simulated time go on where the last run with the same data folder ended, so that a game can be played
// over several scripts.
class SimulatedClock {
 public:
  SimulatedClock();
  ~SimulatedClock();
  SimulatedClock(const SimulatedClock&) = delete;
  SimulatedClock& operator=(const SimulatedClock&) = delete;

 private:
  std::filesystem::path file;  // empty if time is real
};

}  // namespace App
