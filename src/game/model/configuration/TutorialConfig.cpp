#include "game/model/configuration/TutorialConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TutorialConfig> type;

}  // namespace

void TutorialStepData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  field("Trigger", Trigger);
  field("Count", Count);
  field("Event", Event);
  field("RoutKey", RoutKey);
  field("asset", asset);
  field("DelayTime", DelayTime);
  field("EntryPoint", EntryPoint);
  field("MarkAsComplete", MarkAsComplete);
}

void TutorialEpisodeData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  field("Type", Type);
  field("StepDatas", StepDatas);
}

void TutorialConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  field("Episodes", Episodes);
}

}  // namespace Quenvale::Emberfield::Model
