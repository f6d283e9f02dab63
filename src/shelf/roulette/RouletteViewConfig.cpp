/*
 * Ties the looks of the roulette and of its rewards to the keys of their settings. Each key is
 * spelled out apart from its member, so a member can be renamed without touching the data, but a
 * key can't.
 */
#include "shelf/roulette/RouletteViewConfig.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::SettingsType<RouletteViewConfig> rouletteViewConfigType;

}  // namespace

void RouletteViewConfiguration::Describe(Engine::Fields& field) {
  field("itemType", ItemType);
  field("customRewardViewTemplate", CustomRewardViewTemplate);
  field("customRewardViewLargeTemplate", CustomRewardViewLargeTemplate);
  field("titleKey", TitleKey);
  field("descriptionKey", DescriptionKey);
  field("hasDescription", HasDescription);
  field("canBeWithShadow", CanBeWithShadow);
}

void RouletteViewConfig::Describe(Engine::Fields& field) {
  field("mainBackground", MainBackground);
  field("progressBackground", ProgressBackground);
  field("currency", Currency);
  field("hardCurrency", HardCurrency);
  field("tutorialPointer", TutorialPointer);
  // Its entries have the keys listed in RouletteViewConfiguration::Describe.
  field("itemsView", ItemsView);
}

}  // namespace Quenvale::GameCore::Features::Roulette
