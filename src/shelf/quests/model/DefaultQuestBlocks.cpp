#include "shelf/quests/model/DefaultQuestBlocks.h"

#include "core/clock/TimeModule.h"
#include "libs/collections/RandomUtils.h"

namespace Quenvale::GameCore::Features::Quests {

void DefaultQuestBlockState::Describe(Engine::Fields& field) {
  field("quests_activated", QuestsActivated);
  field("completed_quests", CompletedQuests);
}

void DefaultTimeQuestBlockState::Describe(Engine::Fields& field) {
  DefaultQuestBlockState::Describe(field);
  field("start_time", StartTime, Engine::Between{0, 1e15});
}

bool DefaultMainQuestBlock::TakeReward(const IQuest& quest) {
  if (!BaseQuestBlock::TakeReward(quest)) return false;
  RemoveActiveQuest(quest.Id());
  return true;
}

void DefaultTimeQuestBlock::ApplyConfig(std::shared_ptr<const IQuestBlockConfig> newConfig) {
  BaseQuestBlock::ApplyConfig(newConfig);
  const auto* known = dynamic_cast<const DefaultQuestBlockConfig*>(newConfig.get());
  if (!known) return;
  randomQuestsCount = known->Data[DefaultQuestsConfigKeys::RandomQuestsCount].ToInt();
  timeDuration = Chronometer::TimeModule::ReadTime(known->Data[DefaultQuestsConfigKeys::TimeDuration]);
}

bool DefaultTimeQuestBlock::ActivateNewQuests() {
  if (state.QuestsActivated) return true;
  QuestConfigs pool = Configs();
  const auto wanted = std::min(static_cast<std::int32_t>(pool.size()), randomQuestsCount) -
                      static_cast<std::int32_t>(ActiveQuests().size());
  if (wanted < 1) return false;

  std::erase_if(pool, [this](const auto& config) { return FindActiveQuest(config->Id) != nullptr; });
  bool isAnyNew = false;
  for (std::int32_t draw = 0; draw < wanted; ++draw) {
    const auto* drawn =
        RandomUtils::GetRandomItem(pool, [](const auto& config) { return config->Probability; });
    if (!drawn || !Activate(*drawn)) continue;
    pool.erase(pool.begin() + (drawn - pool.data()));
    isAnyNew = true;
  }
  state.QuestsActivated = true;
  return isAnyNew;
}

}  // namespace Quenvale::GameCore::Features::Quests
