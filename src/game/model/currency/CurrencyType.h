#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

// Gold is the soft currency, crystals are the hard one.
enum class CurrencyType : std::int32_t {
  Gold = 1,
  Crystals = 2,
  BoosterTokens = 3,
  ForgeTokens = 4,
  Module1 = 5,
  Module2 = 6,
  Module3 = 7,
  PrestigePoints = 8,
  AmuletShards = 9,
};
ENGINE_NAMES(CurrencyType, Gold, Crystals, BoosterTokens, ForgeTokens, Module1, Module2, Module3,
             PrestigePoints, AmuletShards)

}  // namespace Quenvale::Emberfield::Model
