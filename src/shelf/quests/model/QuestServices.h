#pragma once

#include <memory>
#include <string>
#include <vector>

#include "shelf/quests/model/IQuestBlock.h"

// Services that make blocks and quests, and decide when they start and end. A game can replace each service.
namespace Quenvale::GameCore::Features::Quests {

class IQuestConfigsFactory {
 public:
  virtual ~IQuestConfigsFactory() = default;
  // Null for an unknown type of quest.
  virtual std::shared_ptr<const IQuestConfig> CreateQuest(const Engine::Json& configData) = 0;
  virtual std::vector<std::shared_ptr<const IQuestBlockConfig>> CreateBlockConfigs(
      const Engine::Json& node) = 0;
};

class IQuestsFactory {
 public:
  virtual ~IQuestsFactory() = default;
  // Null for an unknown configuration.
  virtual std::shared_ptr<IQuest> CreateQuest(const std::shared_ptr<const IQuestConfig>& questConfig) = 0;
  virtual std::shared_ptr<IQuestBlock> CreateBlock(const IQuestBlockConfig& config) = 0;
};

class IQuestsActivationVerifier {
 public:
  virtual ~IQuestsActivationVerifier() = default;
  virtual bool CanActivateQuest(const IQuestConfig& config) = 0;
  virtual bool CanActivateBlock(const std::string& blockId) = 0;
};

class IQuestsLifetimeManager {
 public:
  virtual ~IQuestsLifetimeManager() = default;
  virtual bool IsBlockExpired(const IQuestBlock& block) = 0;
};

// Where a service is null, the default one is used.
class IQuestsServiceCollection {
 public:
  virtual ~IQuestsServiceCollection() = default;
  virtual IQuestConfigsFactory* QuestConfigsFactory() = 0;
  virtual IQuestsFactory* QuestsFactory() = 0;
  virtual IQuestsActivationVerifier* ActivationVerifier() = 0;
  virtual IQuestsLifetimeManager* LifetimeManager() = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
