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
  // The items that fly to a counter when the reward is taken; null if there are none.
  virtual SharedDropItem GetDropItemData() const = 0;
  virtual void UpdateView(bool isShadowActive) {}  // a shadow covers rewards that can't be taken
  // Called when the player taps the cell. The panel is hidden until `showPanel` is called.
  virtual void OnItemClick(Block<> showPanel) = 0;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
