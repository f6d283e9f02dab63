#include "core/rewards/IdRewardController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::ComponentType<IdRewardController> type;

}  // namespace

void IdRewardController::UpdateView() {
  BaseRewardController::UpdateView();
  const auto id = static_cast<std::size_t>(dynamic_cast<const IRewardWithId&>(*Reward()).Id());
  if (id < icons.size()) icons[id]->SetActive(true);
}

void IdRewardController::Describe(Engine::Fields& field) {
  BaseRewardController::Describe(field);
  ENGINE_FIELDS(field, icons);
}

}  // namespace Quenvale::GameCore::Features::Rewards
