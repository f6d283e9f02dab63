#pragma once

#include "shelf/quests/model/BaseQuestBlock.h"

// The blocks that every game can have: a chain of quests, the quests of an event, and random packs for each
// day and each week.
namespace Quenvale::GameCore::Features::Quests {

struct DefaultQuestsConfigKeys {
  static constexpr const char* OrderKey = "order";
  static constexpr const char* CanUserResetKey = "can_user_reset";
  static constexpr const char* RandomQuestsCount = "random_quests_count";
  static constexpr const char* TimeDuration = "time_duration";
  static constexpr const char* ChestKey = "chest";
  static constexpr const char* QuestsKey = "quests";

  static constexpr const char* MainQuestsKey = "main_quests";
  static constexpr const char* EventQuestsKey = "event_quests";
  static constexpr const char* DailyBlockSaveKey = "daily_pack";
  static constexpr const char* WeeklyBlockSaveKey = "week_pack";
};

struct DefaultQuestBlockConfig final : IQuestBlockConfig {
  DefaultQuestBlockConfig(std::string id, std::int32_t order, bool canUserReset, Engine::Json data)
      : IQuestBlockConfig(std::move(id), order, canUserReset), Data(std::move(data)) {}

  Engine::Json Data;
};

struct DefaultQuestBlockState {
  bool QuestsActivated = false;
  std::vector<std::string> CompletedQuests;  // in the order in which they were completed

  void Describe(Engine::Fields& field);
};

struct DefaultTimeQuestBlockState : DefaultQuestBlockState {
  std::int64_t StartTime = 0;

  void Describe(Engine::Fields& field);
};

// A chain of quests: when a reward is taken, its quest leaves, and the next ones come.
class DefaultMainQuestBlock final : public BaseQuestBlock<DefaultQuestBlockState> {
 public:
  bool TakeReward(const IQuest& quest) override;
};

class DefaultEventQuestBlock final : public BaseQuestBlock<DefaultQuestBlockState> {};

// Draws some of its quests at random when it starts.
class DefaultTimeQuestBlock final : public BaseQuestBlock<DefaultTimeQuestBlockState>,
                                    public IQuestTimeBlock {
 public:
  std::int64_t TimeDuration() const override { return timeDuration; }
  std::int64_t StartTime() const override { return state.StartTime; }
  void SetStartTime(std::int64_t time) override { state.StartTime = time; }

  bool ActivateNewQuests() override;
  void ApplyConfig(std::shared_ptr<const IQuestBlockConfig> newConfig) override;

 private:
  std::int32_t randomQuestsCount = 0;
  std::int64_t timeDuration = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
