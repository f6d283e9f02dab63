/*
 * Passes the mega boost's time to the timer: each OnTimerView updates the number of seconds, and
 * the timer is hidden at the start and again when OnTimer reports that the boost has stopped.
 */
#include "game/screens/main/MegaBoostEffectItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<MegaBoostEffectItem> megaBoostEffectItemType;

}  // namespace

void MegaBoostEffectItem::OnStart() {
  auto& boost = TheGame().MegaBoostManager();
  boost.OnTimerView.Add(*this, [this](std::int64_t seconds) { timer->UpdateView(seconds); });
  boost.OnTimer.Add(*this, [this](bool runs) {
    if (!runs) timer->Hide();
  });
  timer->Hide();
}

}  // namespace Quenvale::Emberfield::UI::Main
