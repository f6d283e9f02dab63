#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// One stretch of a price curve. Each step costs `multiplier` times as much as the one before. Only the last
// step, from `spikeLevel`, costs `spikeMultiplier` times as much as two steps earlier. The next stretch goes
// on from that earlier price.
struct UpgradePriceData {
  float multiplier = 0;
  std::int32_t spikeLevel = 0;
  float spikeMultiplier = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, multiplier, spikeLevel, spikeMultiplier); }
};

}  // namespace Quenvale::Emberfield::Model
