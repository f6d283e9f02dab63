#include "core/rewards/DecorController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::ComponentType<DecorController> decorControllerType;

}  // namespace

void DecorController::SetDecorationsActive(bool active) {
  for (const auto& decoration : decorations) decoration->SetActive(active);
}

void DecorController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, decorations);
}

}  // namespace Quenvale::GameCore::Features::Rewards
