#pragma once

#include <memory>
#include <utility>

#include "data/Fields.h"
#include "shelf/quests/model/IQuest.h"

namespace Quenvale::GameCore::Features::Quests {

// A quest that keeps its state in a record. Derived classes say how progress is counted.
template <class TState, class TConfig, class TProgress>
class BaseQuest : public IQuest, public IQuestProgress<TProgress> {
 public:
  BaseQuest(std::shared_ptr<const TConfig> config, Rewards::RewardSet rewardSet)
      : config(std::move(config)), rewards(std::move(rewardSet)) {}

  const std::string& Id() const override { return config->Id; }
  const std::string& Type() const override { return config->Type; }
  const std::string& ChestType() const override { return config->ChestType; }
  std::int32_t KeysAmount() const override { return config->KeysAmount; }
  bool CanShowProgress() const override { return this->MaxProgressValue() > 1; }
  double ProgressCount() const override {
    return config->ProgressCount != 0 ? config->ProgressCount : this->MaxProgressValue();
  }
  bool DisableGotoButton() const override { return config->DisableGotoButton; }
  Quests::QuestRewardStatus QuestRewardStatus() const override {
    using enum Quests::QuestRewardStatus;
    if (IsRewardTaken()) return Taken;
    return this->ProgressValue() >= this->MaxProgressValue() ? CanTake : NotEnoughProgress;
  }
  const Rewards::RewardSet& Rewards() const override { return rewards; }

  void FromJson(const Engine::Json& node) override {
    state = {};
    Engine::ReadTolerantly(node, state);
  }
  Engine::Json ToJson() const override { return Engine::ToJson(state); }

 protected:
  virtual bool IsRewardTaken() const = 0;

  const TConfig& Config() const { return *config; }
  TState state;

 private:
  std::shared_ptr<const TConfig> config;
  Rewards::RewardSet rewards;
};

}  // namespace Quenvale::GameCore::Features::Quests
