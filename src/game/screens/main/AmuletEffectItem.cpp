#include "game/screens/main/AmuletEffectItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/amulet/AmuletManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<AmuletEffectItem> amuletEffectItemType;

}  // namespace

void AmuletEffectItem::OnStart() {
  auto& amulet = TheGame().AmuletManager();
  amulet.OnResetState.Add(*this, [this] { timer->Hide(); });
  amulet.OnAmuletPartDeactivated.Add(*this, [this](Model::AmuletPartType ended) {
    if (ended == type) timer->Hide();
  });
  amulet.OnAmuletPartTimerUpdated.Add(*this, [this](Model::TimerData data) {
    if (static_cast<Model::AmuletPartType>(data.Type) == type) timer->UpdateView(data.Time);
  });
  timer->Hide();
}

void AmuletEffectItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, timer);
}

}  // namespace Quenvale::Emberfield::UI::Main
