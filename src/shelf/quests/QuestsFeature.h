#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "shelf/quests/IGameQuestsModule.h"
#include "shelf/quests/QuestsFeatureViewConfig.h"
#include "shelf/quests/model/DefaultQuestServices.h"

namespace Quenvale::GameCore {
class IGameAdapter;
}
namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}
namespace Quenvale::GameCore::Features::Chronometer {
class ChronometerFeature;
}
namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Quests {

struct QuestsFeatureConfig final : FeatureConfig {
  Engine::Settings<QuestsFeatureViewConfig> viewConfig;

  void Describe(Engine::Fields& field) override;
};

struct QuestRewardTakeData {
  std::string QuestId;
  std::string QuestBlockId;
};

struct QuestBlockTabData {
  std::string Id;  // of a block that may not be there now
  std::int32_t Order = 0;
};

// The player's quests, in blocks. The game defines them and reports progress. The feature pays the rewards,
// and restarts blocks when their time is over or the player wants it. The blocks are made once the game is
// connected and has set its module; until then, their saved data stay as they are.
class QuestsFeature final : public Feature, public ICoreSaveable {
 public:
  explicit QuestsFeature(const QuestsFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Sets the game's part, which must outlive the feature.
  void InitializeServices(IGameQuestsModule& gameModule);

  Engine::Event<const QuestRewardTakeData&> OnQuestRewardTaken;
  Engine::Event<const std::string&> OnQuestProgressChanged;            // the quest's id
  Engine::Event<const std::string&> OnBlockReset;                      // by the player; the block's id
  Engine::Event<const std::string&> OnChestRewardTaken;                // the block's id
  Engine::Event<const std::vector<std::string>&> OnCheckTimerUpdated;  // the blocks that ended by themselves

  const std::vector<std::shared_ptr<IQuestBlock>>& QuestsBlocks() const { return blocks; }
  std::shared_ptr<IQuestBlock> FindBlock(const std::string& blockId) const;  // null if it isn't there now
  std::vector<QuestBlockTabData> BlockTabs() const;

  const QuestsFeatureViewConfig& ViewConfig() const { return *config.viewConfig; }
  const Engine::Template& QuestChestTemplate() const { return ViewConfig().QuestChestTemplate; }
  const Engine::Template& BaseQuestBlockChestTemplate() const { return ViewConfig().BlockChestTemplate; }

  // The game's services, or the default ones.
  IQuestConfigsFactory& QuestConfigsFactory() const;
  IQuestsFactory& QuestsFactory() const;
  IQuestsActivationVerifier& ActivationVerifier() const;
  IQuestsLifetimeManager& LifetimeManager() const;

  // The game reports progress here. Gold and wave quests take the additional amount as std::int64_t.
  template <class T>
  void UpdateQuest(const std::string& questId, T progressData) {
    for (const auto& block : blocks) {
      if (block->UpdateProgress<T>(questId, progressData)) return OnQuestProgressChanged.Raise(questId);
    }
  }
  bool IsQuestCompleted(const std::string& questId) const;

  // Nothing happens if there is nothing to take.
  void TakeReward(std::shared_ptr<IQuest> quest);
  void TakeChestReward(std::shared_ptr<IQuestBlockChest> chest, const std::string& blockId);

  void ShowResetQuestsAlert(std::shared_ptr<IQuestBlock> block);
  // Both restart the block, the first for hard currency. If that fails, nothing is paid.
  void ProcessResetBlock(std::shared_ptr<IQuestBlock> block, Block<> onSucceed, FailBlock onFail);
  void ResetBlock(std::shared_ptr<IQuestBlock> block, Block<> onSucceed, FailBlock onFail);

  std::int64_t GetQuestBlockExpireTime(const IQuestTimeBlock& block) const;  // seconds that are left
  void GoToRequest(const IQuest& quest) { gameModule->GoToRequest(quest); }
  std::string GetQuestLocalization(const IQuest& quest) const {
    return gameModule->GetQuestLocalization(quest);
  }
  std::string GetQuestTabLocalization(const std::string& blockType) const;  // a key; empty if there is none

  std::string SaveKey() const override;
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  template <class Service>
  Service& ServiceOf(Service* (IQuestsServiceCollection::*service)()) const;
  void Initialize();
  void CheckQuestsByTime();
  bool IsExpired(const IQuestBlock& block) const;
  // Both return true if the block was replaced or removed.
  bool CheckQuest(const std::shared_ptr<IQuestBlock>& block);
  bool Renew(const std::shared_ptr<IQuestBlock>& block);

  std::shared_ptr<const IQuestBlockConfig> FindConfig(const std::string& blockId) const;
  std::shared_ptr<IQuestBlock> CreateBlock(const std::shared_ptr<const IQuestBlockConfig>& blockConfig);
  // Makes the block that replaces this one. If that fails, calls `onFail` and returns null.
  std::shared_ptr<IQuestBlock> CreateSuccessor(const std::shared_ptr<IQuestBlock>& block,
                                               const FailBlock& onFail);
  void Replace(const std::shared_ptr<IQuestBlock>& block, std::shared_ptr<IQuestBlock> successor);
  void FinishReset(const std::shared_ptr<IQuestBlock>& block, std::shared_ptr<IQuestBlock> successor,
                   const Block<>& onSucceed);

  const QuestsFeatureConfig& config;
  Chronometer::ChronometerFeature* chronometer = nullptr;
  Alerts::AlertsFeature* alerts = nullptr;
  CoreDefaults::CoreDefaultsFeature* coreDefaults = nullptr;
  const Rewards::RewardsFeature* rewards = nullptr;

  mutable DefaultQuestsServiceCollection defaultServices;
  IGameQuestsModule* gameModule = nullptr;
  std::vector<std::shared_ptr<IQuestBlock>> blocks;
  bool areBlocksMade = false;
  Engine::Json savedRecord;  // as it was read; missing if there was none
};

struct QuestsFeatureExtensions {
  static QuestsFeature* Quests(const IFeatureStorage& storage) {
    return storage.FindFeature<QuestsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Quests
