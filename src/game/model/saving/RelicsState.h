#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// Saves count levels as they once were, when each was worth less: five of these are two now, rounded up, and
// no relic gives less than it did. So a save needs no mark of who has written it, and its levels stay the
// same however often older and newer versions take turns with it.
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
