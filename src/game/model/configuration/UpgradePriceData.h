#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// One stretch of a price curve. The price grows by the same factor at each level, up to the spike level,
// which alone costs more.
struct UpgradePriceData {
  float multiplier = 0;
  std::int32_t spikeLevel = 0;  // the last of the stretch
  float spikeMultiplier = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, multiplier, spikeLevel, spikeMultiplier); }
};

}  // namespace Quenvale::Emberfield::Model
