#include "game/model/configuration/TutorialQuestsConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TutorialQuestsConfig> type;

}  // namespace

void TutorialQuestData::Describe(Engine::Fields& field) {
  field("type", type);
  field("id", id);
  field("value", value);
  field("rewardType", rewardType);
  field("rewardAmount", rewardAmount);
  field("key", key);
}

const TutorialQuestData* TutorialQuestsConfig::Get(std::int32_t index) const {
  return index < std::ssize(quests) ? &quests.at(index) : nullptr;
}

void TutorialQuestsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("quests", quests);
}

}  // namespace Quenvale::Emberfield::Model
