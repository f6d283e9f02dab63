#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

enum class TabType : std::int32_t {
  Store = 1,
  Heroes = 2,
  Tower = 3,
  Modules = 4,
  Relics = 5,
  Achievement = 6,
  Amulet = 7,
};
ENGINE_NAMES(TabType, Store, Heroes, Tower, Modules, Relics, Achievement, Amulet)

// Counts what waits for the player behind a tab of the menu.
class IManagerWithCounter {
 public:
  virtual ~IManagerWithCounter() = default;
  virtual std::int32_t CheckCount(TabType tab) = 0;  // Attention decides whether the tab's badge shows it
};

}  // namespace Quenvale::Emberfield::Model
