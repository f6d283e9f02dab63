#include "game/screens/shell/BattleHint.h"

#include <algorithm>

#include "application/Application.h"
#include "canvas/ScreenPoints.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<BattleHint> battleHintType;

constexpr float kWidest = 304;
constexpr float kFrame = 21;  // left and right of the text, together
constexpr float kEdges = 10;  // above and below it, together
constexpr float kHintTime = 2.5f;
constexpr float kFirstSize = 0.8f;
constexpr float kHintGrowTime = 0.15f;

}  // namespace

void BattleHint::OnStart() {
  camera = Engine::The<Engine::Scenes>().FindFirst<ECS::WorldCameraController>();
}

bool BattleHint::CanShow() const {
  return camera && !camera->IsFightCovered();
}

void BattleHint::Show(const std::string& message) {
  Engine::StopMotions(*this);
  text->SetText(message);
  list = camera->List();
  line->SetActive(true);
  line->Rect().SetWidth(std::min(text->SizeAlong(Engine::Axis::Horizontal).preferred + kFrame, kWidest));
  line->Rect().SetHeight(text->SizeAlong(Engine::Axis::Vertical).preferred + kEdges);
  Place();
  line->GetTransform().SetLocalScale(kFirstSize);
  Engine::Animate(*this)
      .InRealTime()
      .Scale(*line, 1, kHintGrowTime)
      .With(Engine::Ease::OutBack)
      .Pause(kHintTime)
      .Call([this] { line->SetActive(false); });
}

void BattleHint::OnFrame() {
  if (!line->ActiveSelf()) return;
  if (camera->List() != list || !CanShow()) return line->SetActive(false);
  Place();
}

void BattleHint::Place() {
  if (!list) return line->Rect().SetAnchoredPosition({0, heightWithoutList});
  const Engine::Vector3 position = line->GetTransform().Position();
  line->GetTransform().SetPosition({position.x, Engine::AreaOnScreen(*list).max.y, position.z});
}

void BattleHint::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, line, text, heightWithoutList);
}

}  // namespace Quenvale::Emberfield::UI
