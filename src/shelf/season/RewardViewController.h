#pragma once

#include <memory>

#include "core/drops/DropItemData.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "shelf/season/BattlePassRewards.h"
#include "shelf/season/BattlePassViewConfig.h"
#include "ui/widgets/IdleIcon.h"

namespace Quenvale::GameCore::Features::BattlePass {

// Shows one reward of a pass. The game derives its own views from it.
class RewardViewController : public Engine::Component {
 public:
  virtual void Inject(std::int32_t battlePassId, const BattlePassRewardInfo& rewardInfo,
                      const RewardItemView& rewardItemView) = 0;
  // What flies to its counter when the reward is taken; null if nothing does.
  virtual std::shared_ptr<const DropItems::DropItemData> GetDropItemData() const = 0;
  virtual void UpdateView(bool isShadowActive) {}
  virtual void OnItemClick(Block<bool> onEnd) = 0;

 protected:
  void RunIconAnimation(Engine::SceneObject& icon) const { Views::RunIconAnimation(*this, icon); }
};

}  // namespace Quenvale::GameCore::Features::BattlePass
