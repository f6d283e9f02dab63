#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "shelf/quests/model/IQuestBlock.h"

namespace Quenvale::GameCore::Features::Quests {

// The feature's key in the save, and the names of each block's members there.
struct QuestsSaveKeys {
  static constexpr const char* FeatureSaveKey = "quests_feature";
  static constexpr const char* StateSaveKey = "state";
  static constexpr const char* DataSaveKey = "data";
  static constexpr const char* ChestStateSaveKey = "chest_state";
};

// A block that takes its quests and its chest from its configuration, and saves only their states.
class BaseQuestStatelessBlock : public IQuestBlock {
 public:
  void Initialize(IQuestConfigsFactory& configsFactory, IQuestsFactory& questsFactory,
                  IQuestsActivationVerifier& activationVerifier,
                  const Rewards::RewardsFeature& rewards) override;

  const std::shared_ptr<IQuestBlockChest>& QuestBlockChest() const final { return chest; }
  const std::vector<std::shared_ptr<IQuest>>& ActiveQuests() const final { return activeQuests; }
  const std::string& SaveKey() const final { return Id(); }
  const std::string& Id() const final { return config->Id; }
  std::int32_t Order() const final { return config->Order; }
  bool CanUserReset() const final { return config->CanUserReset; }

  bool CanTakeAnyReward() const override { return RewardsCount() > 0; }
  std::int32_t RewardsCount() const override;
  bool AllQuestsCompleted() const override;
  bool IsQuestCompleted(const std::string&) const override { return false; }

  IQuest* FindActiveQuest(const std::string& questId) const override;
  bool TakeReward(const IQuest& quest) override;
  bool AddCompletedQuest(const IQuest&) override { return false; }
  bool DeactivateQuest(const IQuest&) override { return false; }
  bool ActivateNewQuests() override;

  void ApplyConfig(std::shared_ptr<const IQuestBlockConfig> newConfig) override;
  void ParseSaveData(const Engine::Json& node) override;
  Engine::Json GenerateSaveData() const override;

 protected:
  using QuestConfigs = std::vector<std::shared_ptr<const IQuestConfig>>;

  const QuestConfigs& Configs() const { return questConfigs; }
  const IQuestBlockConfig& Config() const { return *config; }
  bool HasConfigOf(const std::string& questId) const { return FindConfig(questId) != nullptr; }
  // False if the factory makes no quest from `questConfig`.
  bool Activate(const std::shared_ptr<const IQuestConfig>& questConfig);
  void RemoveActiveQuest(const std::string& questId);

 private:
  std::shared_ptr<const IQuestConfig> FindConfig(const std::string& questId) const;

  IQuestConfigsFactory* configsFactory = nullptr;
  IQuestsFactory* questsFactory = nullptr;
  IQuestsActivationVerifier* activationVerifier = nullptr;
  const Rewards::RewardsFeature* rewards = nullptr;

  std::shared_ptr<const IQuestBlockConfig> config;
  std::shared_ptr<IQuestBlockChest> chest;
  QuestConfigs questConfigs;
  std::vector<std::shared_ptr<IQuest>> activeQuests;
};

// A block that also remembers which quests were completed, in TState::CompletedQuests.
template <class TState>
class BaseQuestBlock : public BaseQuestStatelessBlock {
 public:
  bool IsQuestCompleted(const std::string& questId) const override {
    return std::ranges::count(state.CompletedQuests, questId) > 0;
  }
  bool TakeReward(const IQuest& quest) override {
    if (!BaseQuestStatelessBlock::TakeReward(quest)) return false;
    state.CompletedQuests.push_back(quest.Id());
    return true;
  }
  bool AddCompletedQuest(const IQuest& quest) override {
    if (!HasConfigOf(quest.Id()) || IsQuestCompleted(quest.Id())) return false;
    state.CompletedQuests.push_back(quest.Id());
    return true;
  }

  void ParseSaveData(const Engine::Json& node) override {
    BaseQuestStatelessBlock::ParseSaveData(node);
    if (!node.Has(QuestsSaveKeys::StateSaveKey)) return;
    state = {};
    Engine::ReadTolerantly(node[QuestsSaveKeys::StateSaveKey], state);
  }
  Engine::Json GenerateSaveData() const override {
    Engine::Json node = BaseQuestStatelessBlock::GenerateSaveData();
    node.Set(QuestsSaveKeys::StateSaveKey, Engine::ToJson(state));
    return node;
  }

 protected:
  TState state;
};

}  // namespace Quenvale::GameCore::Features::Quests
