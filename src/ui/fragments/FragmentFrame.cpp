#include "ui/fragments/FragmentFrame.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

const Engine::ComponentType<FragmentFrame> fragmentFrameType;

constexpr float kMinScroll = 200;              // units; from there it pays to offer the way back to the top
constexpr float kCloseDragCoefficient = 0.5f;  // of the page's width
constexpr float kScrollToTopTime = 0.2f;

}  // namespace

float FragmentFrame::Width() const {
  return container->Rect().Size().x;
}

void FragmentFrame::SlideIn() {
  container->Rect().SetAnchoredPosition({Width(), container->Rect().AnchoredPosition().y});
  SlideBack();
}

void FragmentFrame::SlideBack() {
  Engine::StopMotions(*container);
  Engine::Animate(*container).InRealTime().MoveAnchored(*container, {0, 0}, openCloseDuration);
}

void FragmentFrame::SlideOut(Block<> onGone) {
  Engine::StopMotions(*container);
  Engine::Animate(*container)
      .InRealTime()
      .MoveAnchored(*container, {Width(), container->Rect().AnchoredPosition().y}, openCloseDuration)
      .With(Engine::Ease::InQuad)
      .WhenDone(std::move(onGone));
}

void FragmentFrame::Drag(float way) {
  Engine::StopMotions(*container);
  container->Rect().SetAnchoredPosition(
      {std::clamp(way, 0.0f, Width()), container->Rect().AnchoredPosition().y});
}

bool FragmentFrame::IsDraggedOut(float way) const {
  return way > Width() * kCloseDragCoefficient;
}

bool FragmentFrame::IsScrolledDown() const {
  return scroll && scroll->Content().AnchoredPosition().y > kMinScroll;
}

// Fingers stay out of it on the way.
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
