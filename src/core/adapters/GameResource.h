#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// Something of the game that clan members can ask each other for.
struct GameResource {
  std::int32_t type = 0;
  std::int64_t id = 0;
  Engine::SpriteHandle icon;
  std::string nameKey;
};

// The ingredients of a requested resource, as the request shows them.
struct ResourceDependInfo {
  std::string text;
  std::vector<Engine::SpriteHandle> sprites;

  bool HasText() const { return !text.empty(); }
  bool HasSprites() const { return !sprites.empty(); }
};

}  // namespace Quenvale::GameCore
