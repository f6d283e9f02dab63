#pragma once

#include <cstdint>

namespace Quenvale::Emberfield::Model {

// Told each time that a running skill, booster or amulet part has one second less.
struct TimerData {
  std::int32_t Type = 0;  // the number of its type
  std::int64_t Time = 0;  // whole seconds left
};

}  // namespace Quenvale::Emberfield::Model
