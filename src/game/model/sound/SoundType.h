#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

enum class SoundType : std::int32_t {
  Default = 0,  // silence
  Tap = 1,
  MainMusic = 2,
  ItemUpgrade = 3,
  CreateBoss = 4,
  CreateItem = 5,
  HardBuy = 6,
  ToRelics = 7,
  ToSmith = 8,
  ToStore = 9,
  ToTowerHeroes = 10,
  UnitEvolve = 11,
  BattleCry = 12,
  BigTap = 13,
  Reward = 14,
  ForgeFailure = 15,
};
ENGINE_NAMES(SoundType, Default, Tap, MainMusic, ItemUpgrade, CreateBoss, CreateItem, HardBuy, ToRelics,
             ToSmith, ToStore, ToTowerHeroes, UnitEvolve, BattleCry, BigTap, Reward, ForgeFailure)

}  // namespace Quenvale::Emberfield::Model
