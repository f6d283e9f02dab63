#include "shelf/season/StageLevelController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::BattlePass {
namespace {

const Engine::ComponentType<StageLevelController> stageLevelControllerType;

constexpr float kScaleTime = 0.6f;

}  // namespace

void StageLevelController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultView, unlockedView, takenMark, defaultTextColor, unlockedTextColor, levelText,
                shine);
}

void StageLevelController::SetData(const IBattlePassInstance& instance, std::int32_t level) {
  const std::int32_t passLevel = instance.Level();
  const bool isUnlocked = passLevel >= level;
  const bool isTaken = passLevel > level;
  defaultView->SetActive(!isUnlocked);
  unlockedView->SetActive(isUnlocked);
  takenMark->SetActive(isTaken);
  levelText->Object().SetActive(!isTaken);
  levelText->SetText(std::to_string(level));
  levelText->SetColor(isUnlocked ? unlockedTextColor : defaultTextColor);
  if (passLevel == level + 1 && shine && !animationShown) Celebrate();
}

void StageLevelController::Celebrate() {
  animationShown = true;
  constexpr float pause = 0.5f;
  Engine::Animate(*this).Pause(pause).Scale(Object(), 2, kScaleTime).Scale(Object(), 1, kScaleTime);
  Engine::After(*this, pause + 0.4f, [this] { shine->StartAnimate(); });
}

}  // namespace Quenvale::GameCore::Features::BattlePass
