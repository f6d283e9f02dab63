#pragma once

#include <vector>

namespace Sounds {

inline constexpr int kRate = 44100;  // samples a second, in everything that is made here

struct Sample {
  float left = 0;
  float right = 0;
};
using Samples = std::vector<Sample>;

}  // namespace Sounds
