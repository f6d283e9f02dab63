#pragma once

#include "core/rewards/BaseRewardController.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Rewards {

// Shows the amount of a reward.
class NumericRewardController : public BaseRewardController {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<Engine::Text> countLabel;
};

}  // namespace Quenvale::GameCore::Features::Rewards
