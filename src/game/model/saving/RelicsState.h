#pragma once

#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

struct RelicSaveData {
  std::int32_t Id = 0;
  std::int32_t Level = 0;  // 0: not created yet

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("level", Level, SaveHelper::kCount);
  }
};

struct RelicsState {
  std::vector<RelicSaveData> Relics;

  void Describe(Engine::Fields& field) { field("relics", Relics); }
};

}  // namespace Quenvale::Emberfield::Model
