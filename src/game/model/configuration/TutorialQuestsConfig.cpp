/*
 * Finds a milestone by its position in the list and names the fields of the settings.
 */
#include "game/model/configuration/TutorialQuestsConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TutorialQuestsConfig> tutorialQuestsConfigType;

}  // namespace

void TutorialQuestData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, id, value, rewardType, rewardAmount, key, text);
}

const TutorialQuestData* TutorialQuestsConfig::Get(std::int32_t index) const {
  // For 34 quests, index 33 gives the last one and 34 gives null; a negative index makes at()
  // throw.
  return index < std::ssize(quests) ? &quests.at(index) : nullptr;
}

void TutorialQuestsConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, quests);
}

}  // namespace Quenvale::Emberfield::Model
