#pragma once

#include <memory>
#include <string>

#include "core/rewards/DecorController.h"
#include "core/rewards/IReward.h"
#include "core/rewards/RewardsCollections.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Rewards {

// Shows one reward. The parts of the view are optional.
class BaseRewardController : public Engine::Component {
 public:
  virtual void SetReward(std::shared_ptr<const IReward> reward, const RewardViewConfig& viewConfig);

  const std::shared_ptr<const IReward>& Reward() const { return reward; }
  const RewardViewConfig& ViewConfig() const { return viewConfig; }
  const std::string& RewardType() const { return reward->Type(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  virtual void UpdateView();
  virtual void ProcessQuestionButtonClick() {}

 private:
  Engine::OptionalRef<Engine::Button> questionButton;
  Engine::OptionalRef<Engine::SceneObject> questionMarkGraphics;
  Engine::OptionalRef<DecorController> decorController;

  std::shared_ptr<const IReward> reward;
  RewardViewConfig viewConfig;
};

}  // namespace Quenvale::GameCore::Features::Rewards
