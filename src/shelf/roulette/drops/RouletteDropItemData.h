#pragma once

#include <cstdint>

#include "core/drops/CoreDropItemData.h"
#include "data/Names.h"

namespace Quenvale::GameCore::Features::Roulette {

enum class RouletteDropItemType : std::int32_t {
  SoftCurrency = 0,
  HardCurrency = 1,
  RedCrystals = 2,
  RandomArtifactOneStar = 3,
  RandomArtifactTwoStar = 4,
  RandomArtifactThreeStar = 5,
  Resources = 6,
  AutoPlayTries = 7,
  SubTime = 8,
  Unit = 9,
  TowerSkin = 10,
  Artifact = 11,
};
ENGINE_NAMES(RouletteDropItemType, SoftCurrency, HardCurrency, RedCrystals, RandomArtifactOneStar,
             RandomArtifactTwoStar, RandomArtifactThreeStar, Resources, AutoPlayTries, SubTime, Unit,
             TowerSkin, Artifact)

// The icons that fly out of a cell when its prize is taken: a handful for an amount, one for a single thing.
// The game's view of the prize chooses the icon, since only the game knows all prizes.
class RouletteDropItemData : public DropItems::CoreDropItemData {
 public:
  RouletteDropItemData(RouletteDropItemType dropType, Engine::SpriteHandle icon, Engine::Vector3 globalPos,
                       Engine::Ref<Engine::Camera> targetCamera = {})
      : CoreDropItemData(globalPos, std::move(targetCamera)), dropType(dropType), icon(std::move(icon)) {}

  RouletteDropItemType DropType() const { return dropType; }
  Engine::SpriteHandle Icon() const override { return icon; }
  std::int32_t MinItemsCount() const override { return IsCounted() ? 5 : 1; }
  std::int32_t MaxItemsCount() const override { return IsCounted() ? 10 : 1; }

 private:
  bool IsCounted() const {
    using enum RouletteDropItemType;
    return dropType == SoftCurrency || dropType == HardCurrency || dropType == RedCrystals ||
           dropType == Resources || dropType == AutoPlayTries;
  }

  RouletteDropItemType dropType;
  Engine::SpriteHandle icon;
};

}  // namespace Quenvale::GameCore::Features::Roulette
