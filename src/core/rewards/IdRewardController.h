#pragma once

#include <vector>

#include "core/rewards/BaseRewardController.h"

namespace Quenvale::GameCore::Features::Rewards {

// Shows the picture of the reward's id, and hides all others.
class IdRewardController : public BaseRewardController {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  std::vector<Engine::Ref<Engine::SceneObject>> icons;
};

}  // namespace Quenvale::GameCore::Features::Rewards
