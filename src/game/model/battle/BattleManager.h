#pragma once

#include <algorithm>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/battle/BattleState.h"
#include "game/model/configuration/EnemyProgressionConfig.h"
#include "scene/Geometry.h"

namespace Engine {
class World;
}

namespace Quenvale::Emberfield::Model {
class EnemyConfig;
}

namespace Quenvale::Emberfield::Model::Battle {

// How far the player has come: stage after stage of waves, with a boss in the last one. Says who comes next,
// how strong he is and what he pays. The battle itself is fought in the world that it is given.
class BattleManager final : public BaseSavableManager {
 public:
  explicit BattleManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<std::int32_t> StageChanged;
  Engine::Event<std::int32_t> WaveChanged;

  std::string SaveKey() const override { return "battle"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;

  // None while there is no battle scene.
  Engine::World* World() const { return world; }
  void SetWorld(Engine::World* newWorld) { world = newWorld; }

  // The battle works on these very records; they stay in their place.
  StageSaveData& Stage() { return state.Stage; }
  EnemySaveData& Enemy() { return state.Enemy; }

  std::int32_t StageNumber() const { return state.Stage.Number; }
  std::int32_t WaveNumber() const { return state.Stage.WaveNumber; }
  double WaveReward() const { return state.Stage.WaveReward; }  // gold
  bool IsBossFled() const { return state.Stage.IsBossFled; }
  bool IsNowBossWave() const { return IsBossWave(WaveNumber()); }
  bool IsBossWave(std::int32_t wave) const;
  Engine::Vector3 EnemyPosition();  // where the first enemy was seen
  std::int32_t FurthestStage() const { return std::max(state.FurthestBefore, StageNumber()); }  // of all runs
  // Each run leads through the known valleys in another order, and then into new ones. This is the stage at
  // which the valley of the given one was new.
  std::int32_t ValleyStage(std::int32_t stage) const;

  // The enemy is dead. Without the boss, the stage begins again where he would come. The next enemy is drawn
  // if the id is below 0.
  void CompleteWave(bool withoutBoss, std::int32_t id);
  void ResetStage(bool isBossFled);  // back to its first wave
  void GoToBossWave();
  // The player gives up, or his time is over. A boss who is dying is beaten, though his wave still runs. One
  // whom the player could not fight has not fled, and comes back by himself.
  void FleeFromBoss(bool wasFought = true);
  // He takes the place of the present enemy. False when there is nobody with this id.
  bool CallEnemy(std::int32_t id);

  // Gold for an enemy there. That of ordinary ones is drawn anew each time.
  double CalculateWaveReward(std::int32_t stage, std::int32_t wave) const;
  double CalculateCurrentWaveReward() const { return CalculateWaveReward(StageNumber(), WaveNumber()); }
  double CalculateBossHp() { return CalculateWaveHp(Enemies().BossWavePeriod); }  // of this stage
  double CalculateRewardForNearBoss() const;
  // Up to 1, where a few bosses pay it: of what the player saves for, while he spends his gold all the time.
  double NearnessOf(double price) const;
  // Gold that is sold is counted in the reward of the present wave. But nobody should wait for the boss to
  // buy ten times as much: while he is there, it is what the others of his stage pay on average.
  double SoldWaveReward() const;

 protected:
  Engine::Json GenerateSave() override;

 private:
  void CompleteStage(std::int32_t nextEnemyId);
  void ResetEnemy(std::int32_t id, bool isBoss);
  void ResetWave();
  void UpdateWaveReward() { state.Stage.WaveReward = CalculateCurrentWaveReward(); }
  double CalculateWaveHp(std::int32_t waveNumber);
  std::int32_t ValleyLength() const;  // in stages
  void UpdateModificators();  // from the battle, as long as there is one
  std::vector<std::int32_t> FolkOfValley(bool areGiants) const;
  std::int32_t GetRandomEnemyId(bool isBoss);
  const EnemyProgressionConfig& Enemies() const;

  BattleState state;
  const EnemyConfig* enemyConfig = nullptr;
  Engine::World* world = nullptr;
  std::int32_t lastEnemyId = 0;
  std::int32_t bossId = -1;  // of the boss who comes next; below 0 before the first was drawn
  Engine::Vector3 enemyPosition;
};

}  // namespace Quenvale::Emberfield::Model::Battle
