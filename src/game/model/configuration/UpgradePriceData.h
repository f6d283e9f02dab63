#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// One stretch of a price curve. The price grows by the factor `multiplier` at each level. Only the last,
// `spikeLevel`, costs `spikeMultiplier` times the price of two levels earlier.
struct UpgradePriceData {
  float multiplier = 0;
  std::int32_t spikeLevel = 0;
  float spikeMultiplier = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, multiplier, spikeLevel, spikeMultiplier); }
};

}  // namespace Quenvale::Emberfield::Model
