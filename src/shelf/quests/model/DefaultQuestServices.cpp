/*
 * Turns configuration JSON into block and quest configurations, builds the live blocks and quests
 * from them, and decides whether a quest may start. Both quest steps accept the same two types
 * through IsKnownType, while the class of a block follows from its id alone. Rewards and completed
 * quests come from other features, which are looked up through QVGC on each call.
 */
#include "shelf/quests/model/DefaultQuestServices.h"

#include "core/host/QVGC.h"
#include "core/rewards/RewardsFeature.h"
#include "shelf/quests/QuestsFeature.h"
#include "shelf/quests/model/DefaultQuest.h"
#include "shelf/quests/model/DefaultQuestBlocks.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

using Keys = DefaultQuestsConfigKeys;

bool IsKnownType(const std::string& type) {
  return type == QuestKeys::GoldKey || type == QuestKeys::WaveKey;
}

}  // namespace

std::vector<std::shared_ptr<const IQuestBlockConfig>> DefaultQuestsConfigsFactory::CreateBlockConfigs(
    const Engine::Json& node) {
  std::vector<std::shared_ptr<const IQuestBlockConfig>> configs;
  // The member's name becomes the block's id, so {"main_quests": {...}} gives a configuration that
  // DefaultQuestsFactory::CreateBlock later turns into a DefaultMainQuestBlock.
  for (const auto& [id, data] : node.Members()) configs.push_back(CreateBlock(id, data));
  return configs;
}

std::shared_ptr<const IQuestBlockConfig> DefaultQuestsConfigsFactory::CreateBlock(
    const std::string& id, const Engine::Json& configData) {
  // The whole node goes along as Data, since only the order and the reset flag are read here.
  return std::make_shared<DefaultQuestBlockConfig>(id, configData[Keys::OrderKey].ToInt(),
                                                   configData[Keys::CanUserResetKey].ToBool(), configData);
}

std::shared_ptr<const IQuestConfig> DefaultQuestsConfigsFactory::CreateQuest(const Engine::Json& configData) {
  auto config = std::make_shared<DefaultQuestConfig>();
  Engine::ReadTolerantly(configData, *config);
  return IsKnownType(config->Type) ? config : nullptr;
}

std::shared_ptr<IQuest> DefaultQuestsFactory::CreateQuest(
    const std::shared_ptr<const IQuestConfig>& questConfig) {
  auto config = std::dynamic_pointer_cast<const DefaultQuestConfig>(questConfig);
  // A configuration of another derived type fails the cast and gives null too.
  if (!config || config->Id.empty() || !IsKnownType(config->Type)) return nullptr;
  const auto& rewards = QVGC::Features()->GetFeature<Rewards::RewardsFeature>();
  // Has to come before the return, which moves config away.
  auto rewardSet = rewards.GenerateRewardsFromJson(config->Rewards, Rewards::RewardContext::QuestContext());
  return std::make_shared<DefaultQuest>(std::move(config), std::move(rewardSet));
}

std::shared_ptr<IQuestBlock> DefaultQuestsFactory::CreateBlock(const IQuestBlockConfig& config) {
  if (config.Id == Keys::MainQuestsKey) return std::make_shared<DefaultMainQuestBlock>();
  if (config.Id == Keys::EventQuestsKey) return std::make_shared<DefaultEventQuestBlock>();
  const bool isPack = config.Id == Keys::DailyBlockSaveKey || config.Id == Keys::WeeklyBlockSaveKey;
  return isPack ? std::make_shared<DefaultTimeQuestBlock>() : nullptr;
}

bool DefaultQuestsActivationVerifier::CanActivateQuest(const IQuestConfig& config) {
  const auto& quests = QVGC::Features()->GetFeature<QuestsFeature>();
  // If B names A as its previous quest, B is refused until A is completed, allowed after that, and
  // refused again once B itself is completed.
  const bool isItsTurn = config.PreviousId.empty() || quests.IsQuestCompleted(config.PreviousId);
  return isItsTurn && !quests.IsQuestCompleted(config.Id);
}

}  // namespace Quenvale::GameCore::Features::Quests
