#include "game/model/offline/OfflineFarmManager.h"

#include <cmath>

#include "game/battle/components/Modificators.h"
#include "game/battle/world/ValuesOf.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/model/utilities/Finite.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> OfflineFarmManager::Initialize() {
  RestoreState(state);
  co_return;
}

// A player who is just asked whether to double his gold must not take it into the new run.
void OfflineFarmManager::ResetState() {
  state = {};
  farmedGold = 0;
  untakenGold = 0;
}

Engine::Json OfflineFarmManager::GenerateSave() {
  UpdateModificators();
  return SaveHelper::Write(state);
}

double OfflineFarmManager::GoldOfAbsence() {
  const GameData& data = gameMediator.Configuration().GameConfig().Data;
  const Battle::BattleManager& battleManager = gameMediator.BattleManager();
  double total = 0;
  for (std::int32_t stage = 1; stage < battleManager.StageNumber(); ++stage) {
    total += battleManager.CalculateWaveReward(stage, data.EnemyProgressionConfig.BossWavePeriod);
  }
  return Utils::Finite(Utils::Finite(total) * GetTotalModificator());
}

void OfflineFarmManager::OfflineTick(float time) {
  if (time < gameMediator.Configuration().GameConfig().Data.OfflineFarmMinTime) return;
  offlineTime = Engine::ToInt64Saturated(time);
  const double total = GoldOfAbsence();
  if (total < 1) return;

  farmedGold = total;
  untakenGold += std::floor(total);
  gameMediator.CurrencyManager().AddCurrency(CurrencyType::Gold, total);
  OfflineTicked.Raise();
}

void OfflineFarmManager::Take() {
  untakenGold = 0;
  Taken.Raise();
}

float OfflineFarmManager::GetTotalModificator() {
  UpdateModificators();
  return Emberfield::ECS::ProductOf(state.Modificators);
}

void OfflineFarmManager::UpdateModificators() {
  Engine::World* world = gameMediator.BattleManager().World();
  if (world) state.Modificators = Emberfield::ECS::ValuesOf<Emberfield::ECS::OfflineGoldModificator>(*world);
}

double OfflineFarmManager::CalculateDps() const {
  TowerManager& towerManager = gameMediator.TowerManager();
  double total = 0;
  for (const TowerUnitSaveData& unit : towerManager.Units()) {
    total += towerManager.CalculateUnitDamage(unit, 0) / towerManager.GetUnitData(unit.Id).attackCooldown;
  }
  return Utils::Finite(total);
}

}  // namespace Quenvale::Emberfield::Model
