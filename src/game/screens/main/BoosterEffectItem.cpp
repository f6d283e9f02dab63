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
  boosters.OnBoosterDeactivated.Add(*this, [this](Model::BoosterType ended) {
    if (ended == type) timer->Hide();
  });
  boosters.OnBoosterTimerUpdated.Add(*this, [this](Model::TimerData data) {
    if (static_cast<Model::BoosterType>(data.Type) == type) timer->UpdateView(data.Time);
  });
  timer->Hide();
}

void BoosterEffectItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, timer);
}

}  // namespace Quenvale::Emberfield::UI::Main
