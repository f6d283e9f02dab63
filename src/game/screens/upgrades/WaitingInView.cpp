#include "game/screens/upgrades/WaitingInView.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "frame/Wait.h"
#include "game/screens/upgrades/BaseItem.h"
#include "scene/ComponentType.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<WaitingInView> waitingInViewType;

}  // namespace

Engine::Task<> WaitingInView::ShowWaiting() {
  co_await Engine::NextFrame();  // by then a new list has its rows, and they their places
  auto& list = Object().Get<Engine::ScrollView>();
  const Engine::RectTransform& content = list.Content();
  const float viewHeight = list.Viewport().Size().y;
  const float range = content.Size().y - viewHeight;
  if (range <= 0) co_return;

  // Heights are counted from the lower end of the list, as the position of a scroll view is.
  const float middle = list.VerticalPosition() * range + viewHeight / 2;
  float nearest = std::numeric_limits<float>::infinity();
  for (const auto& row : content.Object().AllBelow<BaseItem>()) {
    if (!row->WaitsForPlayer()) continue;
    const Engine::RectTransform& place = row->Object().Rect();
    const float height = content.ToLocal(place.WorldRect().Center()).y - content.LocalRect().min.y;
    const float distance = std::abs(height - middle);
    if (distance + place.Size().y / 2 <= viewHeight / 2) co_return;  // the player sees the whole row
    if (distance < std::abs(nearest - middle)) nearest = height;
  }
  if (std::isinf(nearest)) co_return;
  list.StopMovement();
  list.SetVerticalPosition(std::clamp((nearest - viewHeight / 2) / range, 0.0f, 1.0f));
}

}  // namespace Quenvale::Emberfield::UI
