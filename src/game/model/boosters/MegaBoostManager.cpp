#include "game/model/boosters/MegaBoostManager.h"

#include "game/battle/components/Boosters.h"
#include "game/battle/world/EcsStartup.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/tower/TowerManager.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> MegaBoostManager::Initialize() {
  RestoreState(state);
  Emberfield::ECS::EcsStartup::Initialized().Add(*this, [this] { OnEcsInitialized(); });
  // Screens show damage with the boost included.
  OnTimer.Add(*this, [this](bool) { gameMediator.TowerManager().UpdateModificator.Raise(); });
  co_return;
}

std::int64_t MegaBoostManager::RemainTime() const {
  return Engine::ToInt64Saturated(state.RemainTime);
}

void MegaBoostManager::SetMegaBoostActive() {
  const GameData& data = gameMediator.Configuration().GameConfig().Data;
  state.Boost = data.MegaboostMultiplier;
  state.RemainTime = data.MegaboostTime;
  ProcessTimer();
  OnTimer.Raise(true);
}

void MegaBoostManager::SetMegaBoostInactive() {
  state.Boost = 1;
  OnTimer.Raise(false);
}

void MegaBoostManager::OnEcsInitialized() {
  if (IsActivated()) {
    ProcessTimer();
  } else {
    SetMegaBoostInactive();
  }
}

void MegaBoostManager::ProcessTimer() {
  // Without a battle, OnEcsInitialized does this in the next one.
  if (Engine::World* world = gameMediator.BattleManager().World()) {
    world->Create(Emberfield::ECS::MegaBoost{&state});
  }
}

}  // namespace Quenvale::Emberfield::Model
