#pragma once

#include "persistence/save/ISaveable.h"
#include "shelf/season/BattlePassInstanceState.h"
#include "shelf/season/IBattlePassInstance.h"

namespace Host {

namespace BattlePass = Quenvale::GameCore::Features::BattlePass;

// The host's season pass: the first one of assets/parameters/battle_pass.json. A button gives points, and
// purchases take a moment, as if a server had to be asked. After its end, rewards that were reached can still
// be taken until a new season begins.
class HostBattlePass final : public BattlePass::IBattlePassInstance,
                             public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  template <class... Values>
  using Block = Quenvale::GameCore::Block<Values...>;
  using FailBlock = Quenvale::GameCore::FailBlock;

  Engine::Lifetime lifetime;

  std::int32_t Id() const override { return config.Id; }
  std::int32_t Level() const override { return state.CurrentLevel; }
  std::int32_t Points() const override { return state.CurrentPoints; }
  bool Purchased() const override { return state.PassPurchased; }
  std::int32_t StageCount() const override { return static_cast<std::int32_t>(config.StagesList.size()); }
  std::optional<std::int32_t> CurrentCompletionPoints() const override {
    return GetLevelCompletionPoints(Level());
  }
  std::shared_ptr<const BattlePass::IBattlePassMainViewConfig> MainViewConfig() const override {
    return view;
  }
  void SetMainViewConfig(std::shared_ptr<const BattlePass::IBattlePassMainViewConfig> newView) override {
    view = std::move(newView);
  }

  bool IsBattlePassStarted() const override { return state.EstimatedEndTimestamp > 0; }
  void Finish() override;
  std::optional<std::int64_t> GetSkipPrice() const override;
  std::int64_t GetSecondsToEnd() const override;
  std::optional<std::int32_t> GetLevelCompletionPoints(std::int32_t level) const override;
  void TriggerBattlePass() override;
  void SetBattlePassViewed() override { state.BattlePassStartViewed = true; }

  bool CheckCanTakeReward(const BattlePass::BattlePassLevelInfo& reward) const override;
  bool CheckRewardTaken(const BattlePass::BattlePassLevelInfo& reward) const override;
  bool TakeReward(const BattlePass::BattlePassLevelInfo& reward) override;

  void AddPoints(std::int32_t points) override;
  void AddLevel() override;
  const std::vector<BattlePass::StageConfig>& GetStagesList() const override { return config.StagesList; }
  void TryPurchaseSkipStage(Block<> onSucceed, FailBlock onFail) override;
  void TryPurchaseBattlePass(Block<> onSucceed, FailBlock onFail) override;
  double PassPrice() const { return config.HardCurrencyCompletePrice; }
  bool CanBuyPass() const { return IsBattlePassStarted() && !Purchased() && !isBuying; }

  void Inject(Quenvale::GameCore::Features::Chronometer::ChronometerFeature& newChronometer,
              Quenvale::GameCore::Features::Alerts::AlertsFeature&,
              Quenvale::GameCore::IAnalyticsAdapter*) override;
  void InjectAdapters(Quenvale::GameCore::IGameAdapter& newGame) override { game = &newGame; }
  void SetConfig(const BattlePass::BattlePassDataConfig& newConfig) override { config = newConfig; }

  void Reset() override { state.Reset(); }
  void FromJson(const Engine::Json& node) override { state.FromJson(node); }
  Engine::Json ToJson() const override { return state.ToJson(); }
  Quenvale::GameCore::Features::Save::SaveData ToSaveData() override { return {"battle_pass", ToJson()}; }

 private:
  const BattlePass::StageConfig* FindStage(std::int32_t level) const;  // levels count from 1
  void FinishInTime();
  void Pay(std::int64_t price, std::function<void()> deliver, Block<> onSucceed, FailBlock onFail);

  BattlePass::BattlePassDataConfig config;
  BattlePass::BattlePassInstanceState state;
  std::shared_ptr<const BattlePass::IBattlePassMainViewConfig> view;
  Quenvale::GameCore::Features::Chronometer::ChronometerFeature* chronometer = nullptr;
  Quenvale::GameCore::IGameAdapter* game = nullptr;
  bool isBuying = false;
};

struct RunningPass {
  std::shared_ptr<HostBattlePass> pass = std::make_shared<HostBattlePass>();
};

}  // namespace Host
