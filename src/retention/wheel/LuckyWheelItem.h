#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// A prize. What the numbers of the types mean is up to the game, but for the first.
struct ItemData {
  static constexpr std::int32_t kGold = 1;  // its amounts are multiples of what the game thinks right

  std::int32_t Priority = 0;  // the highest comes first, as long as draws are fixed
  std::int32_t Id = 0;
  std::int32_t Type = 0;
  float Prob = 0;  // against those of the others
  double Value = 0;
  double baseValue = 0;  // as the parameters have it, and the wheel shows it

  void SetValue(double multiplier) { Value = baseValue * multiplier; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, Priority, Id, Type, Prob, Value, baseValue); }
};

// A sector of the wheel.
struct LuckyWheelItem {
  bool IsActive = true;           // not won yet
  std::int32_t IndexElement = 0;  // its place, clockwise from the pointer
  LuckyWheel::ItemData ItemData;

  void Describe(Engine::Fields& field) {
    field("lck_whl_is_actv_itm", IsActive);
    ENGINE_FIELDS(field, IndexElement, ItemData);
  }
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
