#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Clans {

// How far a clan has raised one of its perks.
struct GamePerk {
  std::int64_t id = 0;
  std::int32_t level = 0;

  void Describe(Engine::Fields& field) {
    field("perk_id", id);
    field("level", level);
  }
};

}  // namespace Quenvale::Clans
