#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::GameCore {

// The backend's answer to a player's agreement.
enum class GDPRStatus : std::int32_t {
  Success = 1,
  Duplicate = 2,  // it was on record already
};
ENGINE_NAMES(GDPRStatus, Success, Duplicate)

}  // namespace Quenvale::GameCore
