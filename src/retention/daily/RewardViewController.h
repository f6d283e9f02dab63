#pragma once

#include <memory>

#include "core/drops/DropItemData.h"
#include "core/results/Callbacks.h"
#include "retention/daily/DailyLoginViewConfig.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::DailyLogin {

struct DailyLoginReward;

using SharedDropItem = std::shared_ptr<const DropItems::DropItemData>;

// What the game shows of one reward, within the cell of its day.
class RewardViewController : public Engine::Component {
 public:
  virtual void Inject(const DailyLoginReward& reward, const RewardItemView& view) = 0;
  // What flies to its counter when the reward is taken; none for nothing.
  virtual SharedDropItem GetDropItemData() const = 0;
  virtual void UpdateView(bool isShadowActive) {}  // the day is still to come, or its reward was taken
  // The panel is hidden meanwhile. Whoever shows more of the reward calls back when he is done.
  virtual void OnItemClick(Block<> showPanel) = 0;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
