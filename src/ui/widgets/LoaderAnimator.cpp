#include "ui/widgets/LoaderAnimator.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::GameCore::Views {
namespace {

namespace GroupFading = Features::Screens::GroupFading;

const Engine::ComponentType<LoaderAnimator> loaderAnimatorType;

constexpr float kHopTime = 0.3f;
constexpr float kGlareTime = 0.4f;
constexpr float kRest = 0.5f;  // between the start of the fall and the next hop

}  // namespace

void LoaderAnimator::OnStart() {
  glareAnchoredPos = glareRect->Rect().AnchoredPosition();
  containerAnchoredPos = Object().Rect().AnchoredPosition();
  Animate();
}

void LoaderAnimator::OnEnabled() {
  if (HasStarted()) Animate();
}

void LoaderAnimator::OnDisabled() {
  if (!HasStarted()) return;
  Engine::StopMotions(*this);
  glareRect->Rect().SetAnchoredPosition(glareAnchoredPos);
  Object().Rect().SetAnchoredPosition(containerAnchoredPos);
}

void LoaderAnimator::Animate() {
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(Object(), containerAnchoredPos - Engine::Vector2{0, containerOffsetY}, kHopTime)
      .Together()
      .MoveAnchored(*glareRect, glareAnchoredPos + Engine::Vector2{glareOffsetX, 0}, kGlareTime)
      .MoveAnchored(Object(), containerAnchoredPos, kHopTime)
      .With(Engine::Ease::InOutQuad)
      .Together()
      .Pause(kRest)
      .Repeat(Engine::Motion::kEndless);
}

void LoaderAnimator::Show(bool force) {
  auto& group = Object().Get<Engine::CanvasGroup>();
  force ? GroupFading::ShowAtOnce(group) : GroupFading::FadeIn(group);
}

void LoaderAnimator::Hide(bool force) {
  auto& group = Object().Get<Engine::CanvasGroup>();
  if (!force) return GroupFading::FadeOut(group);
  Engine::StopMotions(group);
  group.SetAlpha(0);
  Object().SetActive(false);
}

void LoaderAnimator::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, glareRect, glareOffsetX, containerOffsetY);
}

}  // namespace Quenvale::GameCore::Views
