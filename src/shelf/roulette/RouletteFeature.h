#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "shelf/roulette/IRouletteAdapter.h"
#include "shelf/roulette/RouletteConfig.h"
#include "shelf/roulette/RouletteState.h"
#include "shelf/roulette/RouletteViewConfig.h"

namespace Quenvale::GameCore::Features::Roulette {

struct RouletteFeatureConfig final : FeatureConfig {
  std::string paramsFileName = "roulette_defaults.json";
  Engine::Settings<RouletteViewConfig> rouletteViewConfig;

  void Describe(Engine::Fields& field) override;
};

// A strip of prizes that the player spins for tickets or crystals. A season has its own prizes and lasts for
// a while on the game clock; its spins open chests. The game pays the prizes and says which season runs:
//
//   roulette.Initialize(adapter);
//   roulette.TriggerRoulette("harvest");
class RouletteFeature final : public Feature, public ICoreSaveable {
 public:
  static constexpr const char* DefaultSeason = "default";
  static constexpr std::int64_t kAsConfigured = -1;

  explicit RouletteFeature(const RouletteFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Call it before anything of the roulette is shown.
  void Initialize(IRouletteAdapter& rouletteAdapter) { adapter = &rouletteAdapter; }
  IRouletteAdapter& Adapter() const;

  const RouletteConfig& Config() const { return parameters; }
  void ApplyConfigurationPatch(const Engine::Json& node);  // replaces the whole configuration
  const RouletteViewConfig& ViewConfig() const { return *config.rouletteViewConfig; }
  const RewardItemView* GetRewardViewByType(std::int32_t type) const;  // null if the type has no view

  // ---- The season.

  // Starts a season at 0 spins, unless it already runs and has time left. An unknown id starts the default
  // season.
  void TriggerRoulette(const std::string& id, std::int64_t secondsToEnd = kAsConfigured);
  const std::string& Season() const { return state.Id; }
  bool IsDefaultSeason() const { return state.Id == DefaultSeason; }
  bool IsActive() const;
  std::int64_t SecondsToEnd() const;  // 0 or less once its time is over
  void SubstractSeconds(std::int64_t seconds) { state.SubstractedSeconds = seconds; }
  // Null if no season has begun, or Config() lacks it.
  const RouletteElementConfig* CurrentElementConfig() const;

  // ---- Prizes.

  const std::vector<RouletteRewardsConfig>& Items() const;  // of this season
  // The main reward if the game can still give it, otherwise the alternative or null.
  const RouletteReward* RewardOf(const RoulettePrize& prize) const;
  bool CanTakeMainReward(const RoulettePrize& prize) const;
  // Draws the prize of the next spin. The player's very first spin wins the tutorial's prize. Null if the
  // season has no such prize.
  const RouletteRewardsConfig* GetItem() const;

  // ---- Spins.

  std::int32_t GetSpinCount() const { return state.SpinCount; }
  bool CheckBoughtSpin() const { return state.BoughtSpin; }
  // Returns whether the player has paid for a spin. False while another spin is being paid, or isn't over. He
  // pays even if the caller no longer waits for the answer.
  Engine::Task<bool> BuySpin(RouletteRewardSource source);
  // Counts a spin. Saves include it only after EndSpin, which gives the prize.
  void StartSpin();
  void EndSpin(const RouletteReward* prize);
  void CancelSpin();  // takes back a spin that isn't over; it stays paid

  // ---- Chests.

  bool IsTakenChest(std::int32_t chestId) const;
  bool IsReadyChest(std::int32_t chestId) const;  // the chest can be opened now
  const std::vector<RoulettePrize>& ChestRewards(std::int32_t chestId) const;
  // Gives the player the rewards of a chest. False if the chest isn't ready.
  bool TakeChestsRewards(std::int32_t chestId, const std::vector<RouletteReward>& rewards);

  std::string SaveKey() const override { return "rltt"; }
  Engine::Json GenerateSaveData() override { return state.ToJson(); }
  void PrepareFromSave(const Engine::Json& saveData) override { state.FromJson(saveData); }
  void SaveNotFound() override { state = {}; }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  const RouletteElementConfig* FindElement(const std::string& id) const;
  const RouletteRewardsConfig* GetTutorialReward() const;
  const RouletteRewardsConfig* GetReward() const;
  std::int32_t GetRarity() const;
  Engine::Task<bool> Pay(RouletteRewardSource source);

  const RouletteFeatureConfig& config;
  RouletteConfig parameters;
  RouletteState state;
  IRouletteAdapter* adapter = nullptr;
  bool isPaying = false;
};

// For the roulette's own views.
RouletteFeature& TheRoulette();

}  // namespace Quenvale::GameCore::Features::Roulette
