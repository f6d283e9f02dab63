#pragma once

#include <utility>
#include <vector>

#include "core/results/Callbacks.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "shelf/roulette/RouletteConfig.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Roulette {

// Tells how often each rarity comes.
struct RouletteChancesRewardsAlert final : Alerts::Alert {};

struct RouletteChest {
  std::int32_t Id = 0;
  CatalogSingleSprite Sprite;
  std::vector<RoulettePrize> Rewards;
};

// Opens the chests and takes what is in them. Those that somebody has opened before it is shown are left out.
struct RouletteChestRewardsAlert final : Alerts::Alert {
  RouletteChestRewardsAlert(std::vector<RouletteChest> chests, Block<> processHide)
      : Chests(std::move(chests)), ProcessHide(std::move(processHide)) {}

  std::vector<RouletteChest> Chests;
  Block<> ProcessHide;  // it goes, whether they were taken or not
};

// Shows one reward in large. The game's views of rewards ask for it.
struct RouletteRewardViewAlert final : Alerts::Alert {
  RouletteRewardViewAlert(RouletteReward reward, Block<> processHide)
      : Reward(std::move(reward)), ProcessHide(std::move(processHide)) {}

  RouletteReward Reward;
  Block<> ProcessHide;
};

}  // namespace Quenvale::GameCore::Features::Roulette
