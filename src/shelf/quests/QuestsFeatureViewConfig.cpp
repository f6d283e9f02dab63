#include "shelf/quests/QuestsFeatureViewConfig.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::SettingsType<QuestsFeatureViewConfig> questsFeatureViewConfigType;

}  // namespace

void QuestsTabView::Describe(Engine::Fields& field) {
  field("blockType", BlockType);
  field("tabLocalizationKey", TabLocalizationKey);
}

void QuestsFeatureViewConfig::Describe(Engine::Fields& field) {
  field("background", Background);
  field("decorImage", DecorImage);
  field("keyImage", KeyImage);
  field("questChestTemplate", QuestChestTemplate);
  field("blockChestTemplate", BlockChestTemplate);
  field("questTabViewConfigs", QuestTabViewConfigs);
}

}  // namespace Quenvale::GameCore::Features::Quests
