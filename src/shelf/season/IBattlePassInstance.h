#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/adapters/IGameAdapter.h"
#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "shelf/season/BattlePassConfig.h"
#include "shelf/season/BattlePassRewards.h"
#include "ui/fragments/FragmentOptions.h"

namespace Quenvale::GameCore::Features {
namespace Alerts {
class AlertsFeature;
}
namespace Chronometer {
class ChronometerFeature;
}
}  // namespace Quenvale::GameCore::Features

namespace Quenvale::GameCore::Features::BattlePass {

// The pictures of a pass.
class IBattlePassMainViewConfig {
 public:
  virtual ~IBattlePassMainViewConfig() = default;
  virtual const CatalogSingleSprite& PointsIcon() const = 0;
  virtual const CatalogSingleSprite& GameIcon() const = 0;
  virtual const CatalogSingleSprite& PaidGameIcon() const = 0;
  virtual const CatalogSingleSprite& Background() const = 0;
};

// A running pass. The game implements it for the views and alerts. Optional values are empty after the last
// stage.
class IBattlePassInstance {
 public:
  virtual ~IBattlePassInstance() = default;

  Engine::Event<> OnDataChanged;

  virtual std::int32_t Id() const = 0;
  virtual std::int32_t Level() const = 0;  // of the stage on which the player works
  virtual std::int32_t Points() const = 0;
  virtual bool Purchased() const = 0;
  virtual std::int32_t StageCount() const = 0;
  virtual std::optional<std::int32_t> CurrentCompletionPoints() const = 0;

  virtual std::shared_ptr<const IBattlePassMainViewConfig> MainViewConfig() const = 0;
  virtual void SetMainViewConfig(std::shared_ptr<const IBattlePassMainViewConfig> config) = 0;

  virtual bool IsBattlePassStarted() const = 0;
  virtual void Finish() = 0;
  virtual std::optional<std::int64_t> GetSkipPrice() const = 0;  // in hard currency
  virtual std::int64_t GetSecondsToEnd() const = 0;
  virtual std::optional<std::int32_t> GetLevelCompletionPoints(std::int32_t level) const = 0;
  virtual void TriggerBattlePass() = 0;
  virtual void SetBattlePassViewed() = 0;

  virtual bool CheckCanTakeReward(const BattlePassLevelInfo& reward) const = 0;
  virtual bool CheckRewardTaken(const BattlePassLevelInfo& reward) const = 0;
  virtual bool TakeReward(const BattlePassLevelInfo& reward) = 0;  // whether the player has got it

  virtual void AddPoints(std::int32_t points) = 0;
  virtual void AddLevel() = 0;
  virtual const std::vector<StageConfig>& GetStagesList() const = 0;

  // Exactly one of the callbacks is called.
  virtual void TryPurchaseSkipStage(Block<> onSucceed, FailBlock onFail) = 0;
  virtual void TryPurchaseBattlePass(Block<> onSucceed, FailBlock onFail) = 0;

  virtual void Inject(Chronometer::ChronometerFeature& chronometer, Alerts::AlertsFeature& alerts,
                      IAnalyticsAdapter* analytics) = 0;
  virtual void InjectAdapters(IGameAdapter& game) = 0;
  virtual void SetConfig(const BattlePassDataConfig& config) = 0;

  virtual void Reset() = 0;
  virtual void FromJson(const Engine::Json& node) = 0;
  virtual Engine::Json ToJson() const = 0;
};

using SharedBattlePass = std::shared_ptr<IBattlePassInstance>;

// For the page that shows a pass.
class BattlePassFragmentOptions final : public Screens::Options::FragmentOptions {
 public:
  explicit BattlePassFragmentOptions(SharedBattlePass pass) : BattlePassInstance(std::move(pass)) {}

  SharedBattlePass BattlePassInstance;
};

}  // namespace Quenvale::GameCore::Features::BattlePass
