#pragma once

#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

struct ArtefactSaveData {
  std::int32_t UnitSlotId = 0;
  std::int32_t SlotId = 0;
  float Level = 1;    // a whole number
  double Amount = 0;  // copies that no upgrade has used yet

  void Describe(Engine::Fields& field) {
    field("unit_slot_id", UnitSlotId);
    field("slot_id", SlotId);
    field("level", Level, SaveHelper::kCount);
    field("amount", Amount);
  }
};

struct ArtefactsState {
  static constexpr std::int64_t kLongAgo = -999999;

  std::vector<ArtefactSaveData> Artefacts;
  std::int64_t FreeForgeTime = kLongAgo;  // TimeModule::TotalTime of the last free use
  std::int64_t ProForgeTime = kLongAgo;

  void Describe(Engine::Fields& field) {
    field("artefacts", Artefacts);
    field("free_forge_time", FreeForgeTime, SaveHelper::kSeconds);
    field("pro_forge_time", ProForgeTime, SaveHelper::kSeconds);
  }
};

}  // namespace Quenvale::Emberfield::Model
