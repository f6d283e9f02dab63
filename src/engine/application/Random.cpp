#include "application/Random.h"

#include <bit>
#include <cmath>
#include <random>

#include "application/Application.h"
#include "application/Scatter.h"

namespace Engine {
namespace {

// Spreads one number over the whole state.
Random::State StateFrom(std::uint64_t seed) {
  Random::State state;
  for (std::uint64_t& part : state) {
    seed += 0x9E3779B97F4A7C15;
    part = Scatter(seed);
  }
  return state;
}

// Fills the whole state, so that two players never get the same ids.
Random::State StateFromSystem() {
  std::random_device system;
  Random::State state;
  for (std::uint64_t& part : state) part = std::uint64_t{system()} << 32 | system();
  return state;
}

}  // namespace

Random::Random() {
  const auto seed = Application::Current().GetOptions().seed;
  state = seed ? StateFrom(*seed) : StateFromSystem();
}

Random::Random(std::uint64_t seed) : state(StateFrom(seed)) {}

float Random::Decimal(float from, float to) {
  double queued;
  if (TakeQueued(queued)) return static_cast<float>(queued);
  constexpr float highest = (1 << 24) - 1;
  return std::lerp(from, to, static_cast<float>(Bits() >> 40) / highest);
}

int Random::Whole(int from, int to) {
  double queued;
  if (TakeQueued(queued)) return static_cast<int>(queued);
  if (to <= from) return from;
  const std::uint64_t span = static_cast<std::uint64_t>(std::int64_t{to} - from);
  return static_cast<int>(from + static_cast<std::int64_t>(Bits() % span));
}

// xoshiro256**
std::uint64_t Random::Bits() {
  const std::uint64_t result = std::rotl(state[1] * 5, 7) * 9;
  const std::uint64_t shifted = state[1] << 17;
  state[2] ^= state[0];
  state[3] ^= state[1];
  state[1] ^= state[2];
  state[0] ^= state[3];
  state[2] ^= shifted;
  state[3] = std::rotl(state[3], 45);
  return result;
}

bool Random::TakeQueued(double& value) {
  if (queue.empty()) return false;
  value = queue.front();
  queue.pop_front();
  return true;
}

}  // namespace Engine
