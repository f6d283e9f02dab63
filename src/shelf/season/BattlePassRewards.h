#pragma once

#include <cstdint>
#include <optional>

#include "shelf/season/BattlePassConfig.h"

// The stages of a pass and their rewards, in the form that its screens use.
namespace Quenvale::GameCore::Features::BattlePass {

// One of the two rewards of a level.
struct BattlePassLevelInfo {
  bool IsPaid = false;
  std::int32_t Level = 0;
};

struct BattlePassRewardInfo {
  std::int32_t Id = 0;  // the stage's
  std::int32_t Type = 0;
  Engine::Json AdditionalInfo;
  bool IsPaid = false;
};

// The free or the paid reward of a stage, with its alternative.
struct RewardItemData {
  RewardItemData(std::int32_t stageId, std::int32_t level, bool isPaid, const RewardsConfig& rewards)
      : LevelInfo{isPaid, level},
        RewardInfo(Info(stageId, isPaid, rewards.BaseReward)),
        AlternativeRewardInfo(Info(stageId, isPaid, rewards.AlternateReward)) {}

  BattlePassLevelInfo LevelInfo;
  std::optional<BattlePassRewardInfo> RewardInfo;
  std::optional<BattlePassRewardInfo> AlternativeRewardInfo;

  bool IsBaseEmpty() const { return !RewardInfo; }
  bool IsAlternativeEmpty() const { return !AlternativeRewardInfo; }

 private:
  static std::optional<BattlePassRewardInfo> Info(std::int32_t stageId, bool isPaid,
                                                  const std::optional<RewardConfig>& config) {
    if (!config) return std::nullopt;
    return BattlePassRewardInfo{stageId, config->Type, config->AdditionalInfo, isPaid};
  }
};

struct StageItemData {
  StageItemData(const StageConfig& stage, std::int32_t level)
      : Id(stage.Id), Level(level), FreeReward(stage.FreeReward), PaidReward(stage.PaidReward) {}

  std::int32_t Id;
  std::int32_t Level;
  RewardsConfig FreeReward;
  RewardsConfig PaidReward;
};

}  // namespace Quenvale::GameCore::Features::BattlePass
