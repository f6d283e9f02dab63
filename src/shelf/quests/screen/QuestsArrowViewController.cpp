/*
 * Moves a panel between 0 and its own height and fades its contents along with it. Taps, the end
 * of a drag and the calls about the chest lead to SetOpened, which keeps the state and starts the
 * movement. Each new movement or drag first stops the running one and the planned closing, so that
 * they don't pull the panel in two directions.
 */
#include "shelf/quests/screen/QuestsArrowViewController.h"

#include <algorithm>
#include <cmath>

#include "canvas/ScreenPoints.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsArrowViewController> questsArrowViewControllerType;

}  // namespace

void QuestsArrowViewController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, actionButton, upArrowGraphic, downArrowGraphic, upArrowContainer, downArrowContainer,
                animationTime, waitTime, animationEase, viewPort, movableRect, graphicsFade, contentFade);
}

void QuestsArrowViewController::OnCreated() {
  actionButton->Clicked.Add(*this, [this] { SetOpened(!chestRectOpened); });
  ResetAnimation();
}

void QuestsArrowViewController::ResetAnimation() {
  StopAnimations();
  chestRectOpened = false;
  ShowPart(0);
  Draw();
}

void QuestsArrowViewController::StopAnimations() {
  moveTween.Stop();
  closing.Stop();
}

void QuestsArrowViewController::SetOpened(bool opened) {
  StopAnimations();
  chestRectOpened = opened;
  // For a panel 300 high, opening leads to the height 300 and closing to 0. The arrows change at
  // once, while the panel is still moving.
  const float target = opened ? 1 : 0;
  moveTween = Engine::Animate(*this)
                  .MoveAnchored(*movableRect, {0, movableRect->Rect().Size().y * target}, animationTime)
                  .With(animationEase)
                  .Together()
                  .Fade(*contentFade, target, animationTime)
                  .With(animationEase);
  for (const auto& graphic : graphicsFade) {
    moveTween.Together().Fade(*graphic, target, animationTime).With(animationEase);
  }
  Draw();
}

void QuestsArrowViewController::Draw() {
  upArrowContainer->SetActive(!chestRectOpened);
  downArrowContainer->SetActive(chestRectOpened);
  actionButton->SetTarget(chestRectOpened ? downArrowGraphic : upArrowGraphic);
}

void QuestsArrowViewController::StartShowAnimation(const std::shared_ptr<IQuestBlockChest>& chest) {
  // A panel that is already open is left alone, together with any closing that is planned for it.
  if (chestRectOpened) return;
  SetOpened(true);
  if (!chest->CanTakeReward()) CloseLater(chest);
}

void QuestsArrowViewController::StartHideAnimation() {
  if (chestRectOpened) SetOpened(false);
}

void QuestsArrowViewController::StartHideAnimationWithDelay(const std::shared_ptr<IQuestBlockChest>& chest) {
  if (chestRectOpened && !chest->CanTakeReward()) CloseLater(chest);
}

void QuestsArrowViewController::CloseLater(const std::shared_ptr<IQuestBlockChest>& chest) {
  closing.Stop();
  // The delay includes the opening itself: with times of 1 and 3 the panel closes after 4 seconds,
  // of which it stood open for 3. The chest is asked again then, since its reward may have become
  // available meanwhile.
  closing = Engine::AfterRealTime(*this, animationTime + waitTime, [this, chest] {
    if (!chest->CanTakeReward()) SetOpened(false);
  });
}

// ---- Dragging

float QuestsArrowViewController::PointerHeight(const Engine::PointerEvent& event) const {
  return Engine::ScreenToLocal(*viewPort, event.position).y;
}

void QuestsArrowViewController::OnBeginDrag(const Engine::PointerEvent& event) {
  StopAnimations();
  dragStartPos = PointerHeight(event);
  // The drag starts from where the panel is now, which may be halfway if it was caught while
  // moving.
  dragStartRectPos = movableRect->Rect().AnchoredPosition().y;
  // Without this, a drag that ends before any movement would be judged by the previous one.
  dragDeltaPos = 0;
}

void QuestsArrowViewController::OnDrag(const Engine::PointerEvent& event) {
  dragDeltaPos = PointerHeight(event) - dragStartPos;
  // From 0, a pull of 50 on a panel 200 high gives the share 0.25. The clamp stops the panel at
  // both ends, however far the finger goes.
  ShowPart(std::clamp((dragStartRectPos + dragDeltaPos) / movableRect->Rect().Size().y, 0.0f, 1.0f));
}

void QuestsArrowViewController::OnEndDrag(const Engine::PointerEvent&) {
  // Only the direction counts, not the distance: ending above the start opens the panel, anything
  // else closes it.
  SetOpened(dragDeltaPos > 0);
}

void QuestsArrowViewController::ShowPart(float share) {
  // Cut to whole units: half of 201 puts the panel at 100.
  movableRect->Rect().SetAnchoredPosition({0, std::trunc(movableRect->Rect().Size().y * share)});
  for (const auto& graphic : graphicsFade) graphic->SetAlpha(share);
  contentFade->SetAlpha(share);
}

}  // namespace Quenvale::GameCore::Features::Quests
