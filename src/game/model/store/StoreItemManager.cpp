#include "game/model/store/StoreItemManager.h"

#include "game/battle/components/Boosters.h"
#include "game/battle/world/EcsStartup.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/wheel/LuckyWheelManager.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> StoreItemManager::Initialize() {
  RestoreState(state);
  Emberfield::ECS::EcsStartup::Initialized().Add(*this, [this] { OnEcsInitialized(); });
  co_return;
}

std::int64_t StoreItemManager::RemainTime() const {
  return Engine::ToInt64Saturated(state.RemainTime);
}

void StoreItemManager::SetStoreItemActive() {
  state.RemainTime = gameMediator.Configuration().GameConfig().Data.StoreItemCooldown;
  ProcessTimer();
  OnTimer.Raise(true);
}

std::int32_t StoreItemManager::CheckCount(TabType) {
  return !IsActivated() + gameMediator.LuckyWheelManager().HasFreeSpin();
}

void StoreItemManager::OnEcsInitialized() {
  if (IsActivated()) {
    ProcessTimer();
  } else {
    SetStoreItemInactive();
  }
}

void StoreItemManager::ProcessTimer() {
  // If there is no battle, the next one starts the timer.
  if (Engine::World* world = gameMediator.BattleManager().World()) {
    world->Create(Emberfield::ECS::StoreItemComponent{&state});
  }
}

}  // namespace Quenvale::Emberfield::Model
