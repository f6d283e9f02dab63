#pragma once

#include <functional>

namespace Engine {

// Seconds since the device started. It goes on while the device sleeps, and nobody can set it.
class BootClock {
 public:
  double Seconds() const;

  // Another source of the time: a simulated run, a test.
  std::function<double()> source;
};

}  // namespace Engine
