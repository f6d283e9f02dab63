#pragma once

#include <memory>

#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "shelf/roulette/RouletteConfig.h"
#include "shelf/roulette/RouletteViewConfig.h"
#include "shelf/roulette/drops/RouletteDropItemData.h"

namespace Quenvale::GameCore::Features::Roulette {

using SharedDropItem = std::shared_ptr<const RouletteDropItemData>;

// The base class of the game's views of one reward, in a cell or in a dialog of its own.
class RewardViewController : public Engine::Component {
 public:
  virtual void Inject(const RouletteReward& reward, const RewardItemView& view, bool isTopReward) = 0;
  // What flies to its counter when the reward is taken; null if nothing does.
  virtual SharedDropItem GetDropItemData() const = 0;
  // Whether the reward belongs in the row of top prizes.
  virtual bool IsTopReward() const = 0;
  // Called when the player presses the reward. The panel stays hidden until `showPanel` is called.
  virtual void OnItemClick(Block<> showPanel) = 0;
};

}  // namespace Quenvale::GameCore::Features::Roulette
