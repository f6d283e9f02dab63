#pragma once

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/TimerData.h"
#include "game/model/amulet/AmuletState.h"
#include "game/model/configuration/AmuletConfig.h"

namespace Quenvale::Emberfield::Model::Amulet {

// The amulet has four coloured parts, which the player charges with shards, and a centre, which lights up
// when all four are charged. Each charge gives a bonus in the battle for a while, and raises the part's
// progress.
class AmuletManager final : public BaseSavableManager, public IOfflineTickManager {
 public:
  explicit AmuletManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<> OnResetState;
  Engine::Event<AmuletPartType> OnAmuletPartActivated;
  Engine::Event<AmuletPartType> OnAmuletPartDeactivated;
  Engine::Event<TimerData> OnAmuletPartTimerUpdated;

  std::string SaveKey() const override { return "amlt_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;
  void OfflineTick(float time) override;  // resets ShardsCollectedToday on a new day

  // Charges a part that the player has paid for.
  void Light(AmuletPartType type);
  // Begins a charge or, if `updateTimer` is false, applies the running one to a new battle.
  void ActivateAmuletPart(AmuletPartType type, bool updateTimer);

  double CalculatePrice(AmuletPartType type) const;  // in shards
  std::int32_t GetLevel(AmuletPartType type) const { return GetAmulet(type).Level; }
  float GetProgressValue(AmuletPartType type) const;  // 0 to 1, or more at the last level
  float GetValue(AmuletPartType type) const;          // the part's bonus: 0.1 for 10%
  const AmuletProgressData& GetProgressData(AmuletPartType type) const;
  const AmuletPartSaveData& GetAmulet(AmuletPartType type) const;

  // Counts shards towards today's limit. False if the limit is reached, or the player is below `stage`.
  bool AddShards(std::int32_t amount, std::int32_t stage);
  bool IsGainedMaxShardsToday() const;
  std::int32_t BurningStones() const;
  std::int32_t CheckCount() const;  // uncharged coloured parts that the player can pay for

  // Called by the battle.
  std::int64_t TimeLeft(AmuletPartType type) const;  // in seconds of the game clock
  void DeactivateAmuletPart(AmuletPartType type);
  void UpdateActivationTimer(TimerData timerData) { OnAmuletPartTimerUpdated.Raise(timerData); }

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  AmuletPartSaveData& Part(AmuletPartType type);
  std::int32_t MaxShardsPerDay() const;
  void ApplyAmuletEffect(AmuletPartSaveData& part);
  void RemoveAmuletEffect(const AmuletPartSaveData& part);
  void EndCharge(AmuletPartType type);
  void OnEcsInitialized();
  void EndExpiredCharges();

  AmuletState state;
  const AmuletConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model::Amulet
