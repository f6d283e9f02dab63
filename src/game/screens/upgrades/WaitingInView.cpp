#include "game/screens/upgrades/WaitingInView.h"

#include <algorithm>
#include <cmath>

#include "frame/Wait.h"
#include "scene/ComponentType.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<WaitingInView> waitingInViewType;

}  // namespace

Engine::Task<> WaitingInView::ShowWaiting() {
  co_await Engine::NextFrame();  // by then a new list has its rows, and they their places
  const auto& content = Object().Get<Engine::ScrollView>().Content().Object();
  for (const auto isWanted :
       {&BaseItem::IsAdvised, &BaseItem::IsNew, &BaseItem::WaitsForPlayer, &BaseItem::IsNextGoal}) {
    std::vector<Engine::Ref<BaseItem>> rows = content.AllBelow<BaseItem>();
    std::erase_if(rows, [isWanted](const auto& row) { return !((*row).*isWanted)(); });
    if (!rows.empty()) co_return ShowOneOf(rows);
  }
}

void WaitingInView::ShowOneOf(const std::vector<Engine::Ref<BaseItem>>& rows) const {
  auto& list = Object().Get<Engine::ScrollView>();
  const Engine::RectTransform& view = list.Viewport();
  const auto distance = [&view](const Engine::Ref<BaseItem>& row) {
    const float middle = view.ToLocal(row->Object().Rect().WorldRect().Center()).y;
    return std::abs(middle - view.LocalRect().Center().y);
  };
  list.ShowWhole((*std::ranges::min_element(rows, {}, distance))->Object().Rect());
}

}  // namespace Quenvale::Emberfield::UI
