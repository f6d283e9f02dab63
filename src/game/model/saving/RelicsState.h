#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// Older versions of the game have five levels where this one has two. Both can share a save, which keeps the
// older count: so levels are converted here. No relic gets weaker by that.
struct RelicSaveData {
  std::int32_t Id = 0;
  std::int32_t Level = 0;  // 0: not created yet

  void Describe(Engine::Fields& field) {
    field("id", Id);
    std::int32_t saved = Level == 1 ? 1 : Level * 5 / 2;
    field("level", saved, SaveHelper::kCount);
    if (field.IsReading()) Level = std::max((saved * 2 + 4) / 5, std::min(saved, 2));
  }
};

struct RelicsState {
  std::vector<RelicSaveData> Relics;

  void Describe(Engine::Fields& field) { field("relics", Relics); }
};

}  // namespace Quenvale::Emberfield::Model
