#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "core/rewards/IReward.h"
#include "data/Json.h"

namespace Quenvale::GameCore::Features::Quests {

enum class QuestRewardStatus : std::int32_t { NotEnoughProgress = 0, CanTake = 1, Taken = 2 };

// Games can add members in derived types.
struct IQuestConfig {
  virtual ~IQuestConfig() = default;

  std::string Id;          // must be unique, even among quests of other blocks
  std::string PreviousId;  // has to be completed first; empty for none
  std::string Type;        // by which the game knows what counts
  std::string ChestType;   // the picture on its row
  std::int32_t KeysAmount = 0;
  double ProgressCount = 0;  // the number in the quest's text; 0 for the maximum
  bool DisableGotoButton = false;
  float Probability = 0;  // its weight when a block draws its quests
  Engine::Json Rewards;
};

// One goal of the player, with what he gets for it.
class IQuest {
 public:
  virtual ~IQuest() = default;

  virtual const std::string& Id() const = 0;
  virtual const std::string& Type() const = 0;
  virtual const std::string& ChestType() const = 0;
  virtual std::int32_t KeysAmount() const = 0;  // for the chest of its block
  virtual double ProgressValue() const = 0;     // can exceed the maximum
  virtual double MaxProgressValue() const = 0;
  virtual bool CanShowProgress() const = 0;
  virtual double ProgressCount() const = 0;
  virtual bool DisableGotoButton() const = 0;
  virtual Quests::QuestRewardStatus QuestRewardStatus() const = 0;
  virtual const Rewards::RewardSet& Rewards() const = 0;
  virtual void SetRewardTaken() = 0;

  virtual void FromJson(const Engine::Json& node) = 0;
  virtual Engine::Json ToJson() const = 0;

  bool IsOpen() const { return QuestRewardStatus() == Quests::QuestRewardStatus::NotEnoughProgress; }
  bool CanTakeReward() const { return QuestRewardStatus() == Quests::QuestRewardStatus::CanTake; }
  bool RewardTaken() const { return QuestRewardStatus() == Quests::QuestRewardStatus::Taken; }
};

// Quests implement this for the type of progress that the game reports.
template <class T>
class IQuestProgress {
 public:
  virtual ~IQuestProgress() = default;
  virtual void UpdateProgress(T progressData) = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
