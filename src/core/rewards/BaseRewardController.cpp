#include "core/rewards/BaseRewardController.h"

#include <utility>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::ComponentType<BaseRewardController> baseRewardControllerType;

}  // namespace

void BaseRewardController::OnCreated() {
  if (questionButton) questionButton->Clicked.Add(*this, [this] { ProcessQuestionButtonClick(); });
}

void BaseRewardController::SetReward(std::shared_ptr<const IReward> newReward,
                                     const RewardViewConfig& newViewConfig) {
  reward = std::move(newReward);
  viewConfig = newViewConfig;
  UpdateView();
}

void BaseRewardController::UpdateView() {
  if (questionMarkGraphics) questionMarkGraphics->SetActive(viewConfig.enableQuestionButton);
  if (questionButton) questionButton->SetInteractable(viewConfig.enableQuestionButton);
  if (decorController) decorController->SetDecorationsActive(viewConfig.enableDecorations);
}

void BaseRewardController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, questionButton, questionMarkGraphics, decorController);
}

}  // namespace Quenvale::GameCore::Features::Rewards
