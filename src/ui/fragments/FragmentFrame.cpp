#include "ui/fragments/FragmentFrame.h"

#include "canvas/CanvasGroup.h"
#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

const Engine::ComponentType<FragmentFrame> fragmentFrameType;

constexpr float kMinScroll = 200;              // in units; further down, the button to the top shows
constexpr float kCloseDragCoefficient = 0.5f;  // of the page's width
constexpr float kScrollToTopTime = 0.2f;

}  // namespace

float FragmentFrame::Width() const {
  return container->Rect().Size().x;
}

// At first the page takes no presses: they may still be meant for what was there before.
void FragmentFrame::SlideIn(Block<> onSettled) {
  container->Rect().SetAnchoredPosition({Width(), container->Rect().AnchoredPosition().y});
  SetCatchesInput(false);
  SlideTo(0).Pause(GroupFading::kSettleTime).WhenDone([this, onSettled = std::move(onSettled)] {
    SetCatchesInput(true);
    DelegateUtils::SafeInvoke(onSettled);
  });
}

void FragmentFrame::SlideOut(Block<> onGone) {
  SetCatchesInput(false);
  SlideTo(Width()).With(Engine::Ease::InQuad).WhenDone(std::move(onGone));
}

Engine::Motion FragmentFrame::SlideTo(float x) {
  Engine::StopMotions(*container);
  return Engine::Animate(*container)
      .InRealTime()
      .MoveAnchored(*container, {x, container->Rect().AnchoredPosition().y}, openCloseDuration);
}

void FragmentFrame::SetCatchesInput(bool catchesInput) {
  container->Get<Engine::CanvasGroup>().SetCatchesInput(catchesInput);
}

void FragmentFrame::Drag(float way) {
  Engine::StopMotions(*container);
  SetCatchesInput(true);
  container->Rect().SetAnchoredPosition(
      {std::clamp(way, 0.0f, Width()), container->Rect().AnchoredPosition().y});
}

bool FragmentFrame::IsDraggedOut(float way) const {
  return way > Width() * kCloseDragCoefficient;
}

bool FragmentFrame::IsScrolledDown() const {
  return scroll && scroll->Content().AnchoredPosition().y > kMinScroll;
}

// The scroll view is disabled on the way, so that a finger can't stop it.
void FragmentFrame::ScrollToTop() {
  if (!scroll || !scroll->Enabled()) return;
  scroll->StopMovement();
  scroll->SetEnabled(false);
  Engine::Animate(*scroll)
      .InRealTime()
      .To(*scroll, &Engine::ScrollView::NormalizedPosition, &Engine::ScrollView::SetNormalizedPosition,
          Engine::Vector2{0, 1}, kScrollToTopTime)
      .Call([this] { scroll->SetEnabled(true); });
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
