#include "game/screens/main/BoosterEffectItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/boosters/BoostersManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<BoosterEffectItem> boosterEffectItemType;

}  // namespace

void BoosterEffectItem::Init() {
  auto& boosters = TheGame().BoostersManager();
  boosters.OnResetState.Add(*this, [this] { timer->Hide(); });
  boosters.OnBoosterDeactivated.Add(*this, [this, &boosters](Model::BoosterType ended) {
    if (ended == type && boosters.TimeLeft(type) == 0) timer->Hide();
  });
  // If several boosters of this type run, shows the longest time: otherwise it would jump between them.
  boosters.OnBoosterTimerUpdated.Add(*this, [this, &boosters](Model::TimerData data) {
    if (static_cast<Model::BoosterType>(data.Type) != type) return;
    timer->UpdateView(static_cast<std::int64_t>(boosters.TimeLeft(type)));
  });
  timer->Hide();
}

void BoosterEffectItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, timer);
}

}  // namespace Quenvale::Emberfield::UI::Main
