#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// Saves count the levels of older versions, five for two of ours, so that both versions can share a save.
// Reading rounds up: no relic gets weaker.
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
