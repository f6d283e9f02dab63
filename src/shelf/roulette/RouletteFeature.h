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
  static constexpr const char* DefaultSeason = "default";  // that runs if no other does
  static constexpr std::int64_t kAsConfigured = -1;

  explicit RouletteFeature(const RouletteFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Comes before anything of the roulette is shown.
  void Initialize(IRouletteAdapter& rouletteAdapter) { adapter = &rouletteAdapter; }
  IRouletteAdapter& Adapter() const;

  const RouletteConfig& Config() const { return parameters; }
  void ApplyConfigurationPatch(const Engine::Json& node);  // the whole configuration from now on
  const RouletteViewConfig& ViewConfig() const { return *config.rouletteViewConfig; }
  const RewardItemView* GetRewardViewByType(std::int32_t type) const;  // none if there is no such look

  // ---- The season.

  // One that runs already goes on. Any other begins anew, without spins; an unknown one is the default.
  void TriggerRoulette(const std::string& id, std::int64_t secondsToEnd = kAsConfigured);
  const std::string& Season() const { return state.Id; }
  bool IsDefaultSeason() const { return state.Id == DefaultSeason; }
  bool IsActive() const;
  std::int64_t SecondsToEnd() const;  // negative afterwards
  void SubstractSeconds(std::int64_t seconds) { state.SubstractedSeconds = seconds; }
  const RouletteElementConfig* CurrentElementConfig() const;  // none if no season has begun

  // ---- Prizes.

  const std::vector<RouletteRewardsConfig>& Items() const;  // of this season
  // What the prize gives now; none if that is nothing.
  const RouletteReward* RewardOf(const RoulettePrize& prize) const;
  bool CanTakeMainReward(const RoulettePrize& prize) const;
  // What the next spin wins: the tutorial's prize, then by chance. None in a season without prizes.
  const RouletteRewardsConfig* GetItem() const;

  // ---- Spins.

  std::int32_t GetSpinCount() const { return state.SpinCount; }
  bool CheckBoughtSpin() const { return state.BoughtSpin; }
  // Says whether it was paid. One at a time, and none while another waits to be spun. It is paid also if
  // nobody waits for the answer any more.
  Engine::Task<bool> BuySpin(RouletteRewardSource source);
  // The spin counts from its start on, but it is not through before its prize is given: then a save has it.
  void StartSpin();
  void EndSpin(const RouletteReward* prize);
  void CancelSpin();  // if one is under way: it stays paid

  // ---- Chests.

  bool IsTakenChest(std::int32_t chestId) const;
  bool IsReadyChest(std::int32_t chestId) const;  // to be opened
  const std::vector<RoulettePrize>& ChestRewards(std::int32_t chestId) const;
  // Pays what was in the chest, once: false if it is not ready any more.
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

// That of the running program, for the roulette's own views.
RouletteFeature& TheRoulette();

}  // namespace Quenvale::GameCore::Features::Roulette
