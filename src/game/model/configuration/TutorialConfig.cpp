/*
 * Describes the tutorial settings as a nesting of config, episodes and steps, where each class
 * first calls its base's Describe, without which the inherited fields would be left out.
 */
#include "game/model/configuration/TutorialConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<TutorialConfig> tutorialConfigType;

}  // namespace

void TutorialStepData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  ENGINE_FIELDS(field, Trigger, Count, Event, RoutKey, asset, DelayTime, EntryPoint, MarkAsComplete,
                ComesBack);
}

void TutorialEpisodeData::Describe(Engine::Fields& field) {
  Entity::Describe(field);
  ENGINE_FIELDS(field, Type, StepDatas);
}

void TutorialConfig::Describe(Engine::Fields& field) {
  BaseConfig::Describe(field);
  ENGINE_FIELDS(field, Episodes);
}

}  // namespace Quenvale::Emberfield::Model
