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
  bool CanUserReset;   // once all its quests are taken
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
  virtual bool RewardTaken() const = 0;  // for good
  bool CanTakeReward() const { return RewardAchieved() && !RewardTaken(); }

  virtual void AddCompletedQuest(const IQuest& quest) = 0;
  virtual void SetRewardTaken() = 0;

  virtual void ParseSaveData(const Engine::Json& node) = 0;
  virtual Engine::Json GenerateSaveData() const = 0;
};

// Quests that belong together, with their chest. When a block begins anew, another one takes its place; who
// still holds the old one can read it.
class IQuestBlock {
 public:
  virtual ~IQuestBlock() = default;

  virtual const std::shared_ptr<IQuestBlockChest>& QuestBlockChest() const = 0;  // may be none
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
  virtual bool AllQuestsCompleted() const = 0;    // of the active ones, and their rewards taken
  virtual bool IsQuestCompleted(const std::string& questId) const = 0;

  // False if no active quest of this id takes such progress.
  template <class T>
  bool UpdateProgress(const std::string& questId, T progressData) {
    auto* quest = dynamic_cast<IQuestProgress<T>*>(FindActiveQuest(questId));
    if (quest) quest->UpdateProgress(std::move(progressData));
    return quest != nullptr;
  }
  virtual IQuest* FindActiveQuest(const std::string& questId) const = 0;

  // Books the quest as completed, with its keys. False for one that isn't of this block, or was booked
  // before.
  virtual bool TakeReward(const IQuest& quest) = 0;
  // The same without keys.
  virtual bool AddCompletedQuest(const IQuest& quest) = 0;
  virtual bool DeactivateQuest(const IQuest& quest) = 0;
  virtual bool ActivateNewQuests() = 0;  // whether there were any

  virtual void ApplyConfig(std::shared_ptr<const IQuestBlockConfig> config) = 0;
  virtual void ParseSaveData(const Engine::Json& node) = 0;
  virtual Engine::Json GenerateSaveData() const = 0;
};

// A block that begins anew when its time is over. Times are seconds of the game's lifetime.
class IQuestTimeBlock {
 public:
  virtual ~IQuestTimeBlock() = default;
  virtual std::int64_t TimeDuration() const = 0;
  virtual std::int64_t StartTime() const = 0;
  virtual void SetStartTime(std::int64_t time) = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
