#include "core/rewards/NumericRewardController.h"

#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::ComponentType<NumericRewardController> numericRewardControllerType;

}  // namespace

void NumericRewardController::UpdateView() {
  BaseRewardController::UpdateView();
  const auto& reward = dynamic_cast<const IRewardWithAmount&>(*Reward());
  countLabel->SetText(AmountUtils::ToPrettyString(reward.Amount() * reward.Multiplier()));
}

void NumericRewardController::Describe(Engine::Fields& field) {
  BaseRewardController::Describe(field);
  ENGINE_FIELDS(field, countLabel);
}

}  // namespace Quenvale::GameCore::Features::Rewards
