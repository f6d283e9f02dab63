/*
 * Defines a block's chest, whose data lives in two places: the taken flag is its own saved state,
 * while the key count is looked up by block id at each call and is missing from GenerateSaveData.
 * SetRewardTaken changes just one of the two, depending on ResetAfterComplete.
 */
#pragma once

#include "data/Fields.h"
#include "shelf/quests/model/IQuestBlock.h"

namespace Quenvale::GameCore::Features::Quests {

struct DefaultChestConfig {
  std::string Type;
  Engine::Json Rewards;
  bool ResetAfterComplete = true;  // the reward costs the keys, and can be earned again
  std::int32_t KeysAmountToComplete = 1;

  void Describe(Engine::Fields& field);
};

struct QuestChestState {
  bool RewardTaken = false;

  void Describe(Engine::Fields& field) { field("reward_taken", RewardTaken); }
};

class QuestBlockChest final : public IQuestBlockChest {
 public:
  QuestBlockChest(DefaultChestConfig config, Rewards::RewardSet rewards, std::string blockId)
      : config(std::move(config)), rewards(std::move(rewards)), blockId(std::move(blockId)) {}

  const std::string& Type() const override { return config.Type; }
  std::int32_t KeysAmountToComplete() const override { return config.KeysAmountToComplete; }
  std::int32_t StoredKeysCount() const override;
  // Follows the current count and isn't remembered: at a price of 5 it turns true with the fifth
  // key, and false again when payment leaves fewer.
  bool RewardAchieved() const override { return StoredKeysCount() >= KeysAmountToComplete(); }
  const Rewards::RewardSet& Rewards() const override { return rewards; }
  bool RewardTaken() const override { return state.RewardTaken; }

  void AddCompletedQuest(const IQuest& quest) override;
  void SetRewardTaken() override;

  void ParseSaveData(const Engine::Json& node) override;
  Engine::Json GenerateSaveData() const override { return Engine::ToJson(state); }

 private:
  DefaultChestConfig config;
  // Handed in ready to use; config.Rewards is only their JSON form.
  Rewards::RewardSet rewards;
  std::string blockId;
  QuestChestState state;
};

}  // namespace Quenvale::GameCore::Features::Quests
