#pragma once

#include <array>
#include <cstdint>
#include <deque>

namespace Engine {

// The one source of chance. The option --seed makes a run repeat itself; a test can say what comes next.
class Random {
 public:
  using State = std::array<std::uint64_t, 4>;

  Random();
  explicit Random(std::uint64_t seed);

  // Both ends can come up.
  float Decimal(float from = 0, float to = 1);
  double Double(double from = 0, double to = 1);
  // The upper end never comes up; an empty range gives `from`.
  int Whole(int from, int to);
  // 64 bits of chance; never taken from the queue.
  std::uint64_t Bits();

  const State& GetState() const { return state; }
  void SetState(const State& newState) { state = newState; }

  // Given out as it is by the next call, whatever range that asks for, and before anything random.
  void Queue(double value) { queue.push_back(value); }

 private:
  bool TakeQueued(double& value);

  State state;
  std::deque<double> queue;
};

}  // namespace Engine
