#pragma once

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/TimerData.h"
#include "game/model/amulet/AmuletState.h"
#include "game/model/configuration/AmuletConfig.h"

namespace Quenvale::Emberfield::Model::Amulet {

// The amulet's four coloured parts, which shards charge for a while, and its centre, which lights up when all
// of them are charged. Each charge makes the battle easier, and brings its part nearer to the next level.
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
  void OfflineTick(float time) override;  // on a new day shards can be collected again

  // Lights a stone for the player, who has paid for it.
  void Light(AmuletPartType type);
  // Charges the part. Without a new time the old charge goes on.
  void ActivateAmuletPart(AmuletPartType type, bool updateTimer);

  double CalculatePrice(AmuletPartType type) const;  // in shards
  std::int32_t GetLevel(AmuletPartType type) const { return GetAmulet(type).Level; }
  float GetProgressValue(AmuletPartType type) const;  // 0 to 1
  float GetValue(AmuletPartType type) const;          // what it changes in the battle
  const AmuletProgressData& GetProgressData(AmuletPartType type) const;
  const AmuletPartSaveData& GetAmulet(AmuletPartType type) const;  // these throw if there is no such part

  // Whether the player may be given so many shards today; from that stage on.
  bool AddShards(std::int32_t amount, std::int32_t stage);
  bool IsGainedMaxShardsToday() const;
  std::int32_t BurningStones() const;
  std::int32_t CheckCount() const;  // dark coloured parts that the player's shards could charge

  // For the battle, which ends the charges.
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
