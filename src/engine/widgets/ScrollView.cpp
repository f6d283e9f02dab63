#include "widgets/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "canvas/ScreenPoints.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<ScrollView> scrollViewType;

// How fast `velocity` follows the finger's speed, per second. If the finger rests before it lifts, the
// content stops.
constexpr float kSpeedFollows = 20;
constexpr float kSlowestSpeed = 1;  // units a second
// How hard content that is past its end is pulled back.
constexpr float kPull = 15;

// How far the content gives way if it is pulled past its end: less and less, and never more than the view's
// size.
float Give(float pull, float viewSize) {
  if (viewSize <= 0) return 0;
  constexpr float kSoftness = 0.55f;
  return std::copysign(viewSize * (1 - 1 / (std::abs(pull) * kSoftness / viewSize + 1)), pull);
}

// How far the content moves back in this time, like a spring that doesn't swing.
float PullBack(float wayBack, float& speed, float seconds) {
  const float from = -wayBack;
  const float push = speed + kPull * from;
  const float decay = std::exp(-kPull * seconds);
  const float to = (from + push * seconds) * decay;
  speed = (speed - kPull * push * seconds) * decay;
  constexpr float kNear = 0.1f;
  if (std::abs(to) > kNear || std::abs(speed) > kSlowestSpeed) return to - from;
  speed = 0;
  return wayBack;
}

float WayBackAlong(float contentMin, float contentMax, float viewMin, float viewMax) {
  constexpr float kNoise = 0.01f;
  if (contentMin > viewMin + kNoise) return viewMin - contentMin;
  if (contentMax < viewMax - kNoise) return viewMax - contentMax;
  return 0;
}

}  // namespace

RectTransform& ScrollView::Content() const {
  return content->Rect();
}

RectTransform& ScrollView::Viewport() const {
  return viewport ? viewport->Rect() : Object().Rect();
}

// In the view's coordinates. World coordinates don't help: a panel that opens may have a scale of 0 there.
Rectangle ScrollView::ContentArea() const {
  const SceneObject& view = Viewport().Object();
  Placement placement = Content().LocalPlacement();
  for (const SceneObject* above = content->Parent(); above && above != &view; above = above->Parent()) {
    placement = above->GetTransform().LocalPlacement() * placement;
  }
  const Rectangle area = AreaAround(Content().LocalRect(), placement);
  // What is smaller than the view rests where its pivot says.
  const Vector2 room = Viewport().Size() - area.Size();
  const Vector2 missing{std::max(room.x, 0.0f), std::max(room.y, 0.0f)};
  const Vector2 pivot = Content().Pivot();
  return {area.min - missing * pivot, area.max + missing * (Vector2{1, 1} - pivot)};
}

Vector2 ScrollView::NormalizedPosition() const {
  const Rectangle area = ContentArea();
  const Rectangle view = Viewport().LocalRect();
  const Vector2 hidden = area.Size() - view.Size();
  const Vector2 passed = view.min - area.min;
  constexpr float kNoise = 0.01f;
  return {hidden.x > kNoise ? passed.x / hidden.x : 0, hidden.y > kNoise ? passed.y / hidden.y : 1};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  SetHorizontalPosition(position.x);
  SetVerticalPosition(position.y);
}

void ScrollView::SetHorizontalPosition(float position) {
  const Rectangle area = ContentArea();
  const Rectangle view = Viewport().LocalRect();
  velocity.x = 0;
  Move({view.min.x - area.min.x - position * (area.Width() - view.Width()), 0});
}

void ScrollView::SetVerticalPosition(float position) {
  const Rectangle area = ContentArea();
  const Rectangle view = Viewport().LocalRect();
  velocity.y = 0;
  Move({0, view.min.y - area.min.y - position * (area.Height() - view.Height())});
}

void ScrollView::ShowInMiddle(const RectTransform& part) {
  velocity.y = 0;
  const RectTransform& view = Viewport();
  const float way = view.LocalRect().Center().y - view.ToLocal(part.WorldRect().Center()).y;
  Move({0, way + WayBack({0, way}).y});
}

void ScrollView::ShowWhole(const RectTransform& part) {
  velocity.y = 0;
  const Rectangle view = Viewport().LocalRect();
  const Rectangle seen = part.WorldRect();
  const float below = view.min.y - Viewport().ToLocal(seen.min).y;
  const float above = view.max.y - Viewport().ToLocal(seen.max).y;
  Move({0, std::max(below, 0.0f) + std::min(above, 0.0f)});
}

void ScrollView::Move(Vector2 way) {
  Content().SetAnchoredPosition(Content().AnchoredPosition() + way);
}

// How far the content has to come back into the view after this move.
Vector2 ScrollView::WayBack(Vector2 move) const {
  if (movement == Movement::Unrestricted) return {};
  const Rectangle area = ContentArea();
  const Rectangle view = Viewport().LocalRect();
  return {WayBackAlong(area.min.x + move.x, area.max.x + move.x, view.min.x, view.max.x),
          WayBackAlong(area.min.y + move.y, area.max.y + move.y, view.min.y, view.max.y)};
}

void ScrollView::OnPotentialDrag(const PointerEvent&) {
  StopMovement();
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  if (!IsRunning() || isDragged) return;
  isDragged = true;
  pointer = event.pointer;
  dragStart = ScreenToLocal(Viewport().Object(), event.position);
  placeAtStart = Content().AnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!isDragged || event.pointer != pointer) return;
  const Vector2 way = ScreenToLocal(Viewport().Object(), event.position) - dragStart;
  Vector2 move = placeAtStart + way - Content().AnchoredPosition();
  if (!isHorizontal) move.x = 0;
  if (!isVertical) move.y = 0;

  const Vector2 back = WayBack(move);
  move += back;
  if (movement == Movement::Elastic) {
    const Vector2 view = Viewport().Size();
    move -= {Give(back.x, view.x), Give(back.y, view.y)};
  }
  Move(move);
}

void ScrollView::OnEndDrag(const PointerEvent& event) {
  if (event.pointer == pointer) isDragged = false;
}

void ScrollView::OnScroll(const PointerEvent& event) {
  if (!IsRunning()) return;
  Vector2 move = event.scroll * -wheelStep;
  if (!isVertical) move = {event.scroll.x != 0 ? move.x : -move.y, 0};
  if (!isHorizontal) move.x = 0;
  StopMovement();
  Move(move + WayBack(move));
}

void ScrollView::OnLateFrame() {
  if (!content) return;
  const float seconds = The<Clock>().RealFrameTime();
  if (!isDragged) {
    Coast(seconds);
  } else if (seconds > 0) {
    const Vector2 speed = (Content().AnchoredPosition() - told.place) / seconds;
    velocity = Lerp(velocity, speed, std::min(seconds * kSpeedFollows, 1.0f));
  }

  if (hasTold && told == Now()) return;
  hasTold = true;
  ValueChanged.Raise(NormalizedPosition());
  // Listeners such as RecycledList may move the content, which must not raise the event again.
  if (content) told = Now();
}

void ScrollView::Coast(float seconds) {
  const Vector2 back = WayBack({});
  const auto coast = [&](float wayBack, float& speed) {
    if (movement == Movement::Elastic && wayBack != 0) return PullBack(wayBack, speed, seconds);
    speed = hasInertia ? speed * std::pow(slowdown, seconds) : 0;
    if (std::abs(speed) < kSlowestSpeed) speed = 0;
    return speed * seconds;
  };
  Vector2 move{coast(back.x, velocity.x), coast(back.y, velocity.y)};
  if (movement == Movement::Clamped) {
    const Vector2 stop = WayBack(move);
    if (stop.x != 0) velocity.x = 0;
    if (stop.y != 0) velocity.y = 0;
    move += stop;
  }
  if (move != Vector2{}) Move(move);
}

ScrollView::Situation ScrollView::Now() const {
  return {Content().AnchoredPosition(), Content().Size(), Viewport().Size()};
}

void ScrollView::OnCreated() {
  if (content) told.place = Content().AnchoredPosition();
}

void ScrollView::OnDisabled() {
  isDragged = false;
  StopMovement();
}

void ScrollView::Describe(Fields& field) {
  ENGINE_FIELDS(field, content, viewport, isHorizontal, isVertical, movement, hasInertia, slowdown,
                wheelStep);
}

}  // namespace Engine
