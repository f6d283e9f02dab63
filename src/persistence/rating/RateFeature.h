#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"
#include "data/Names.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "persistence/rating/IRateRequester.h"

namespace Quenvale::GameCore::Features::Rate {

struct RateFeatureConfig {
  CatalogSingleSprite bgSprite;
  CatalogSingleSprite gameSprite;
  CatalogSingleSprite likeButtonSprite;
  CatalogSingleSprite rewardSprite;
  std::string paramsFileName = "rt_defaults.json";

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, bgSprite, gameSprite, likeButtonSprite, rewardSprite, paramsFileName);
  }
};

// When the player may be asked to rate the game, and what he gets for it. Times are seconds.
struct RateParams {
  double RateRewardCount = 0;
  std::int64_t MinSessionTime = 0;  // of the session, and since the last pause
  std::int64_t MinOnlineTime = 0;
  std::int64_t MinSessionsCount = 0;
  std::int64_t LateMinSpan = 0;  // after the player has answered "later"
  bool EnableInAppReview = false;
  bool EnableReward = false;
  bool ForceShowRate = false;
  bool IgnoreRewardedCheck = false;

  void Describe(Engine::Fields& field);
};

// Dates are Unix seconds.
struct RateState {
  static constexpr std::int64_t kNever = -1;

  std::int64_t RateDate = kNever;
  std::int64_t LateDate = kNever;
  bool Rewarded = false;

  void Describe(Engine::Fields& field) {
    field("rtdt", RateDate);
    field("ltdt", LateDate);
    field("rwrdd", Rewarded);
  }
};

enum class RateRequestStatus : std::int32_t {
  GameNotConnected = 0,
  DisabledInVorn = 1,
  NotEnoughSessionTime = 2,
  NotEnoughTimeAfterResume = 3,
  NotEnoughOnlineTime = 4,
  NotEnoughSessionsCount = 5,
  NotEnoughTimePassedAfterPreviousRate = 6,
  AlreadyRated = 7,
  ShowingAlert = 8,
};
ENGINE_NAMES(RateRequestStatus, GameNotConnected, DisabledInVorn, NotEnoughSessionTime,
             NotEnoughTimeAfterResume, NotEnoughOnlineTime, NotEnoughSessionsCount,
             NotEnoughTimePassedAfterPreviousRate, AlreadyRated, ShowingAlert)

// Asks the player whether he likes the game. If he does, he is invited to review it in the store; if not, to
// write to us. A game calls TryToOpenRate at a good moment; so far only the debug page does.
class RateFeature final : public Feature, public ICoreSaveable {
 public:
  explicit RateFeature(RateFeatureConfig config)
      : Feature(FeatureDependencyType::Rate, "Rate Feature"), config(std::move(config)) {}

  std::vector<FeatureDependencyType> DependencyMask() const override;
  const RateFeatureConfig& Config() const { return config; }

  RateRequestStatus TryToOpenRate();
  bool IsRatingEnabledOnVORN() const;
  bool GetCanTakeReward() const;

  std::string SaveKey() const override { return "rt"; }
  Engine::Json GenerateSaveData() override { return Engine::ToJson(state); }
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  RateRequestStatus CheckRules() const;
  void CheckRatingReset();

  // The player's answers.
  void TryReward();
  void RewardTakeRequest();
  void OfferReview();
  void OnRateApp(bool goodReview);
  void OnRatePostpone();
  void ReportToAnalytics(bool goodReview) const;

  const RateFeatureConfig config;
  RateState state;
  RateParams rateParams;
  std::unique_ptr<IRateRequester> rateRequester;
};

}  // namespace Quenvale::GameCore::Features::Rate
