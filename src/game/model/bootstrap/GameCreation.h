#pragma once

#include <cstdint>

namespace Quenvale::Emberfield::Model {

// How far the game is made; the loading screen shows it.
struct GameCreation {
  static constexpr std::int32_t MaxInitializeCounter = 2;
  std::int32_t InitializeCounter = 0;  // steps that are done: 1 while the game is being made, 2 from then on
};

}  // namespace Quenvale::Emberfield::Model
