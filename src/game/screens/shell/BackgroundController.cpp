#include "game/screens/shell/BackgroundController.h"

#include <algorithm>
#include <cmath>

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/BackgroundViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "motion/Motion.h"
#include "pictures/Camera.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<BackgroundController> type;

constexpr float kSlideTime = 0.5f;
constexpr float kTurnTime = 0.7f;  // after which the old picture waits on the right again

}  // namespace

std::int32_t BackgroundController::IndexOf(std::int32_t stage, const Model::BackgroundViewConfig& config) {
  if (config.Count() < 2 || config.ChangeAfter() < 1) return 0;
  return stage / config.ChangeAfter() % (config.Count() - 1);
}

void BackgroundController::OnCreated() {
  auto& gameMediator = TheGame();
  battleManager = &gameMediator.BattleManager();
  backgroundViewConfig = gameMediator.Configuration().GetViewConfig<Model::BackgroundViewConfig>();
  battleManager->StageChanged.Add(*this, [this](std::int32_t) { ChangeStage(); });
  currentIndex = IndexOf(battleManager->StageNumber(), *backgroundViewConfig);
  Engine::Detach(SetBackground(spriteRendererFirst, currentIndex));
}

// Tablets show more of the world than one picture covers: it grows around its ground line.
void BackgroundController::OnStart() {
  const auto camera = Engine::Camera::Main();
  if (!camera) return;
  const auto place = [](const auto& renderer) { return renderer->Object().GetTransform().LocalPosition().x; };
  const float covered = std::abs(place(spriteRendererSecond) - place(spriteRendererFirst));
  const float scale = covered > 0 ? std::max(1.0f, camera->View().Width() / covered) : 1;
  Object().GetTransform().SetLocalScale({scale, scale, 1});
}

void BackgroundController::ChangeStage() {
  const std::int32_t index = IndexOf(battleManager->StageNumber(), *backgroundViewConfig);
  if (index == currentIndex) return;
  currentIndex = index;

  const auto place = [](const auto& renderer) { return renderer->Object().GetTransform().Position().x; };
  const bool isFirstRight = place(spriteRendererFirst) > place(spriteRendererSecond);
  const auto& right = isFirstRight ? spriteRendererFirst : spriteRendererSecond;
  const auto& left = isFirstRight ? spriteRendererSecond : spriteRendererFirst;
  Engine::Detach(SetBackground(right, index));
  SlideBackground(left->Object(), right->Object());
}

Engine::Task<> BackgroundController::SetBackground(Engine::Ref<Engine::SpriteView> renderer,
                                                   std::int32_t index) {
  auto sprite = co_await backgroundViewConfig->GetSprite(index);
  if (renderer) renderer->SetSprite(std::move(sprite));
}

void BackgroundController::SlideBackground(Engine::SceneObject& left, Engine::SceneObject& right) {
  const Engine::Vector3 end = left.GetTransform().LocalPosition();
  const Engine::Vector3 start = right.GetTransform().LocalPosition();
  const Engine::Vector3 away{end.x * 2 - start.x, end.y, end.z};
  Engine::Animate(*this)
      .MoveLocal(right, {end.x, start.y, start.z}, kSlideTime)
      .Together()
      .MoveLocal(left, away, kSlideTime);
  Engine::After(*this, kTurnTime, [left = Engine::Ref(left), start] {
    if (!left) return;
    Engine::Transform& transform = left->GetTransform();
    const Engine::Vector3 place = transform.LocalPosition();
    transform.SetLocalPosition({start.x, place.y, place.z});
  });
}

void BackgroundController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, spriteRendererFirst, spriteRendererSecond);
}

}  // namespace Quenvale::Emberfield::UI
