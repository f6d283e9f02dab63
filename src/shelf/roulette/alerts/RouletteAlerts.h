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

// Lets the player open chests and take their rewards. Leaves out chests that he has opened before the alert
// is shown.
struct RouletteChestRewardsAlert final : Alerts::Alert {
  RouletteChestRewardsAlert(std::vector<RouletteChest> chests, Block<> processHide)
      : Chests(std::move(chests)), ProcessHide(std::move(processHide)) {}

  std::vector<RouletteChest> Chests;
  Block<> ProcessHide;  // called when the alert closes, even if nothing was taken
};

// Shows one reward in large. The game's views of rewards ask for it.
struct RouletteRewardViewAlert final : Alerts::Alert {
  RouletteRewardViewAlert(RouletteReward reward, Block<> processHide)
      : Reward(std::move(reward)), ProcessHide(std::move(processHide)) {}

  RouletteReward Reward;
  Block<> ProcessHide;
};

}  // namespace Quenvale::GameCore::Features::Roulette
