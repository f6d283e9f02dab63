#include "core/rewards/IdRewardController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::ComponentType<IdRewardController> idRewardControllerType;

}  // namespace

void IdRewardController::UpdateView() {
  BaseRewardController::UpdateView();
  const auto id = static_cast<std::size_t>(dynamic_cast<const IRewardWithId&>(*Reward()).Id());
  for (std::size_t i = 0; i < icons.size(); ++i) icons[i]->SetActive(i == id);
}

void IdRewardController::Describe(Engine::Fields& field) {
  BaseRewardController::Describe(field);
  ENGINE_FIELDS(field, icons);
}

}  // namespace Quenvale::GameCore::Features::Rewards
