#include "game/screens/upgrades/WaitingInView.h"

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
  const Engine::RectTransform& view = list.Viewport();
  const Engine::RectTransform* nearest = nullptr;
  float nearestDistance = std::numeric_limits<float>::infinity();
  for (const auto& row : list.Content().Object().AllBelow<BaseItem>()) {
    if (!row->WaitsForPlayer()) continue;
    const Engine::RectTransform& place = row->Object().Rect();
    const float distance = std::abs(view.ToLocal(place.WorldRect().Center()).y - view.LocalRect().Center().y);
    if (distance + place.Size().y / 2 <= view.Size().y / 2) co_return;  // the player sees the whole row
    if (distance < nearestDistance) {
      nearest = &place;
      nearestDistance = distance;
    }
  }
  if (nearest) list.ShowInMiddle(*nearest);
}

}  // namespace Quenvale::Emberfield::UI
