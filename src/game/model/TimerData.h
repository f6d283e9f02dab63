#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"

namespace Quenvale::Emberfield::Model {
struct TimerData {
  std::int32_t Type;
  std::int64_t Time;
};
}  // namespace Quenvale::Emberfield::Model
