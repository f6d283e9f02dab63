#pragma once

#include <memory>
#include <string>
#include <vector>

#include "shelf/quests/model/IQuest.h"

namespace Quenvale::GameCore::Features::Rewards {
class RewardsFeature;
}

namespace Quenvale::GameCore::Features::Quests {

class IQuestConfigsFactory;
class IQuestsActivationVerifier;
class IQuestsFactory;

struct IQuestBlockConfig {
  IQuestBlockConfig(std::string id, std::int32_t order, bool canUserReset)
      : Id(std::move(id)), Order(order), CanUserReset(canUserReset) {}
  virtual ~IQuestBlockConfig() = default;

  std::string Id;
  std::int32_t Order;  // of its tab
  bool CanUserReset;   // once the rewards of all its quests are taken
};

// Opens with the keys that the quests of its block have given.
class IQuestBlockChest {
 public:
  virtual ~IQuestBlockChest() = default;

  virtual const std::string& Type() const = 0;  // of its picture
  virtual std::int32_t KeysAmountToComplete() const = 0;
  virtual std::int32_t StoredKeysCount() const = 0;
  virtual bool RewardAchieved() const = 0;
  virtual const Rewards::RewardSet& Rewards() const = 0;
  virtual bool RewardTaken() const = 0;  // and can't be earned again
  bool CanTakeReward() const { return RewardAchieved() && !RewardTaken(); }

  virtual void AddCompletedQuest(const IQuest& quest) = 0;
  virtual void SetRewardTaken() = 0;

  virtual void ParseSaveData(const Engine::Json& node) = 0;
  virtual Engine::Json GenerateSaveData() const = 0;
};

// Quests that belong together, with their chest. When a block is restarted, a new object replaces it. The old
// one can still be read.
class IQuestBlock {
 public:
  virtual ~IQuestBlock() = default;

  virtual const std::shared_ptr<IQuestBlockChest>& QuestBlockChest() const = 0;  // can be null
  virtual const std::vector<std::shared_ptr<IQuest>>& ActiveQuests() const = 0;

  virtual void Initialize(IQuestConfigsFactory& configsFactory, IQuestsFactory& questsFactory,
                          IQuestsActivationVerifier& activationVerifier,
                          const Rewards::RewardsFeature& rewards) = 0;

  virtual const std::string& SaveKey() const = 0;
  virtual const std::string& Id() const = 0;
  virtual std::int32_t Order() const = 0;
  virtual bool CanUserReset() const = 0;

  virtual bool CanTakeAnyReward() const = 0;
  virtual std::int32_t RewardsCount() const = 0;  // that can be taken now
  virtual bool AllQuestsCompleted() const = 0;    // the rewards of all active quests are taken
  virtual bool IsQuestCompleted(const std::string& questId) const = 0;

  // False if no active quest of this id takes such progress.
  template <class T>
  bool UpdateProgress(const std::string& questId, T progressData) {
    auto* quest = dynamic_cast<IQuestProgress<T>*>(FindActiveQuest(questId));
    if (quest) quest->UpdateProgress(std::move(progressData));
    return quest != nullptr;
  }
  virtual IQuest* FindActiveQuest(const std::string& questId) const = 0;

  // Marks the quest as completed, and adds its keys to the chest. False if the quest isn't in this block or
  // was completed before.
  virtual bool TakeReward(const IQuest& quest) = 0;
  // Marks the quest as completed, but adds no keys.
  virtual bool AddCompletedQuest(const IQuest& quest) = 0;
  virtual bool DeactivateQuest(const IQuest& quest) = 0;
  virtual bool ActivateNewQuests() = 0;  // true if any are new; time blocks also count earlier ones

  virtual void ApplyConfig(std::shared_ptr<const IQuestBlockConfig> config) = 0;
  virtual void ParseSaveData(const Engine::Json& node) = 0;
  virtual Engine::Json GenerateSaveData() const = 0;
};

// A block that restarts when its time is over. Times are seconds since the game's first launch.
class IQuestTimeBlock {
 public:
  virtual ~IQuestTimeBlock() = default;
  virtual std::int64_t TimeDuration() const = 0;
  virtual std::int64_t StartTime() const = 0;
  virtual void SetStartTime(std::int64_t time) = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
