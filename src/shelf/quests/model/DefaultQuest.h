#pragma once

#include "shelf/quests/model/BaseQuest.h"

namespace Quenvale::GameCore::Features::Quests {

struct QuestKeys {
  static constexpr const char* GoldKey = "gold";
  static constexpr const char* WaveKey = "wave";
};

struct DefaultQuestConfig final : IQuestConfig {
  double MaxProgressValue = 0;

  void Describe(Engine::Fields& field);
};

struct DefaultQuestState {
  std::int64_t Value = 0;
  bool RewardTaken = false;

  void Describe(Engine::Fields& field);
};

// Counts up to a number. The game reports the amounts, for quests of the types "gold" and "wave".
class DefaultQuest final : public BaseQuest<DefaultQuestState, DefaultQuestConfig, std::int64_t> {
 public:
  using BaseQuest::BaseQuest;

  double ProgressValue() const override { return static_cast<double>(state.Value); }
  double MaxProgressValue() const override { return Config().MaxProgressValue; }
  void SetRewardTaken() override { state.RewardTaken = true; }
  void UpdateProgress(std::int64_t amount) override;

 protected:
  bool IsRewardTaken() const override { return state.RewardTaken; }
};

}  // namespace Quenvale::GameCore::Features::Quests
