#pragma once

#include <string_view>

namespace Quenvale::GameCore {

struct CompositionTag {
  static constexpr std::string_view Root = "root";  // the game's container
};

}  // namespace Quenvale::GameCore
