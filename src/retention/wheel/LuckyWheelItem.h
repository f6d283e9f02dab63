#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// A prize. The game decides what its Type means, except for kGold.
struct ItemData {
  static constexpr std::int32_t kGold = 1;  // a gold prize: the game decides how much its value is worth

  std::int32_t Priority = 0;  // in a player's first draws, the highest wins
  std::int32_t Id = 0;
  std::int32_t Type = 0;
  float Prob = 0;  // the chance to win it, relative to the other prizes
  double Value = 0;
  double baseValue = 0;  // from the parameters; the wheel shows it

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
