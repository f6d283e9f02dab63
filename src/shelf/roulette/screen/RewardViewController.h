#pragma once

#include <memory>

#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "shelf/roulette/RouletteConfig.h"
#include "shelf/roulette/RouletteViewConfig.h"
#include "shelf/roulette/drops/RouletteDropItemData.h"

namespace Quenvale::GameCore::Features::Roulette {

using SharedDropItem = std::shared_ptr<const RouletteDropItemData>;

// What the game shows of one reward, within a cell or in the dialog of its own.
class RewardViewController : public Engine::Component {
 public:
  virtual void Inject(const RouletteReward& reward, const RewardItemView& view, bool isTopReward) = 0;
  // What flies to its counter when the reward is taken; none for nothing.
  virtual SharedDropItem GetDropItemData() const = 0;
  // Whether it is worth a place in the row of top prizes.
  virtual bool IsTopReward() const = 0;
  // The panel is hidden meanwhile. Whoever shows more of the reward calls back when he is done.
  virtual void OnItemClick(Block<> showPanel) = 0;
};

}  // namespace Quenvale::GameCore::Features::Roulette
