#include "game/screens/tutorial/TutorialPointerCanvas.h"

#include <algorithm>

#include "application/Application.h"
#include "canvas/SubtreeCopy.h"
#include "frame/Wait.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "script/ScreenReport.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<TutorialPointerCanvas> tutorialPointerCanvasType;

constexpr float kMargin = 8;  // between the edge of the screen and the words

}  // namespace

void TutorialPointerCanvas::SetTarget(Engine::Ref<TapHandler> newTarget, bool blocked) {
  target = std::move(newTarget);
  isBlocked = blocked;
  targetClicks.Remove();
  if (target && !isBlocked) targetClicks = target->Clicked.Add(*this, [](auto&) { ApplyStep(); });
}

void TutorialPointerCanvas::OnEnabled() {
  if (isManualPointerPos) pointer->Object().Rect().SetAnchoredPosition(pointerPos);
  Run(isBlocked ? CopyTarget() : ScrollToTarget());
}

void TutorialPointerCanvas::OnDisabled() {
  Engine::Destroy(fakeTarget);
  Engine::Destroy(targetCover);
}

void TutorialPointerCanvas::OnLateFrame() {
  if (!isBlocked && !isManualPointerPos) FollowTarget();
  KeepWordsOnScreen();
}

void TutorialPointerCanvas::FollowTarget() {
  const bool canBeTapped = target && target->TakesInput() && Engine::FindTapPoint(target->Object());
  pointer->SetAlpha(canBeTapped ? 1 : 0);
  if (canBeTapped) {
    SetPointerTarget(pointer->Object().Rect(), target->Object().Rect(), targetPivot, delta);
  }
}

Engine::Task<> TutorialPointerCanvas::ScrollToTarget() {
  co_await Engine::NextFrame();  // by then a new list has its rows, and they their places
  if (!target) co_return;
  const auto list = target->Object().FindAbove<Engine::ScrollView>();
  if (!list) co_return;
  const Engine::Rectangle view = list->Viewport().WorldRect();
  const Engine::Rectangle button = target->Object().Rect().WorldRect();
  const bool isWhole = view.min.y <= button.min.y && button.max.y <= view.max.y;
  if (!isWhole || !Engine::FindTapPoint(target->Object())) list->ShowInMiddle(target->Object().Rect());
}

Engine::Task<> TutorialPointerCanvas::CopyTarget() {
  co_await Engine::NextFrame();  // a screen that has just opened is laid out by then
  if (!target || !target->Object().FindRect()) co_return;  // the battlefield can't be copied
  Engine::SceneObject& copy = Engine::CopySubtree(target->Object(), *targetRoot);
  copy.Add<TapHandler>().Clicked.Add(*this, [this](auto&) { OnCopyTapped(); });
  fakeTarget = copy;
  if (isManualTargetPos) copy.Rect().SetAnchoredPosition(targetPos);
  if (!isManualPointerPos) {
    SetPointerTarget(pointer->Object().Rect(), copy.Rect(), targetPivot, delta);
  }
  targetCover = target->Object().Add<Engine::CanvasGroup>();
  targetCover->SetAlpha(0);
}

void TutorialPointerCanvas::OnCopyTapped() {
  const Engine::Ref<TapHandler> tapped = target;
  ApplyStep();
  if (tapped) tapped->OnClickCallback();
}

void TutorialPointerCanvas::SetPointerTarget(Engine::RectTransform& pointer,
                                             const Engine::RectTransform& target, Engine::Vector2 pivot,
                                             Engine::Vector2 delta) const {
  const Engine::Vector3 position = target.Position();
  const Engine::Vector2 place = Engine::Vector2{position.x, position.y} / CalculateMatchScale();
  pointer.SetAnchoredPosition(place + target.Size() * (pivot - target.Pivot()) + delta);
}

// Pixels a unit of this canvas.
float TutorialPointerCanvas::CalculateMatchScale() const {
  return Engine::The<Engine::Screen>().Size().y / Object().Rect().Size().y;
}

void TutorialPointerCanvas::KeepWordsOnScreen() const {
  if (!words) return;
  Engine::RectTransform& rect = words->Rect();
  const float scale = CalculateMatchScale();
  const float middle = pointer->Object().Rect().Position().x / scale;
  const float half = rect.Size().x / 2;
  const float leftmost = kMargin + half;
  const float rightmost = Object().Rect().Size().x - kMargin - half;
  const float wanted = std::clamp(middle, leftmost, std::max(leftmost, rightmost));
  rect.SetAnchoredPosition({wanted - middle, rect.AnchoredPosition().y});
}

void TutorialPointerCanvas::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, pointer, words, targetRoot, targetPivot, delta, isManualPointerPos, pointerPos,
                isManualTargetPos, targetPos);
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
