#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::ECS {

// What stands in a place on the tower.
enum class SlotType : std::int32_t { None = -1, Unit = 1, Module = 2, AdditionalTower = 3 };
ENGINE_NAMES(SlotType, None, Unit, Module, AdditionalTower)

}  // namespace Quenvale::Emberfield::ECS
