#pragma once

#include "shelf/quests/model/QuestServices.h"

// The services that are used if the game has none of its own.
namespace Quenvale::GameCore::Features::Quests {

// Reads the blocks of a document, and those of their quests that count gold or waves.
class DefaultQuestsConfigsFactory final : public IQuestConfigsFactory {
 public:
  std::shared_ptr<const IQuestConfig> CreateQuest(const Engine::Json& configData) override;
  std::vector<std::shared_ptr<const IQuestBlockConfig>> CreateBlockConfigs(const Engine::Json& node) override;
  std::shared_ptr<const IQuestBlockConfig> CreateBlock(const std::string& id, const Engine::Json& configData);
};

class DefaultQuestsFactory final : public IQuestsFactory {
 public:
  std::shared_ptr<IQuest> CreateQuest(const std::shared_ptr<const IQuestConfig>& questConfig) override;
  std::shared_ptr<IQuestBlock> CreateBlock(const IQuestBlockConfig& config) override;
};

// A quest can start once the previous one is completed, unless it is completed itself.
class DefaultQuestsActivationVerifier final : public IQuestsActivationVerifier {
 public:
  bool CanActivateQuest(const IQuestConfig& config) override;
  bool CanActivateBlock(const std::string&) override { return true; }
};

// Ends no block before its time.
class DefaultQuestsLifetimeManager final : public IQuestsLifetimeManager {
 public:
  bool IsBlockExpired(const IQuestBlock&) override { return false; }
};

class DefaultQuestsServiceCollection final : public IQuestsServiceCollection {
 public:
  IQuestConfigsFactory* QuestConfigsFactory() override { return &configsFactory; }
  IQuestsFactory* QuestsFactory() override { return &questsFactory; }
  IQuestsActivationVerifier* ActivationVerifier() override { return &activationVerifier; }
  IQuestsLifetimeManager* LifetimeManager() override { return &lifetimeManager; }

 private:
  DefaultQuestsConfigsFactory configsFactory;
  DefaultQuestsFactory questsFactory;
  DefaultQuestsActivationVerifier activationVerifier;
  DefaultQuestsLifetimeManager lifetimeManager;
};

}  // namespace Quenvale::GameCore::Features::Quests
