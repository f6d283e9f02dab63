#include "game/battle/views/MegaBoostAura.h"

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<MegaBoostAura> megaBoostAuraType;

}  // namespace

void MegaBoostAura::OnStart() {
  auto& boost = TheGame().MegaBoostManager();
  boost.OnTimer.Add(*this, [this](bool runs) { aura->SetActive(runs); });
  aura->SetActive(boost.IsActivated());
}

}  // namespace Quenvale::Emberfield::ECS
