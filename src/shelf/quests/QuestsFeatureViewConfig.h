#pragma once

#include <string>
#include <vector>

#include "data/Settings.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Quests {

struct QuestsTabView {
  std::string BlockType;  // the block's id
  std::string TabLocalizationKey;

  void Describe(Engine::Fields& field);
};

// How the quests screen looks in this game.
struct QuestsFeatureViewConfig final : Engine::SettingsObject {
  CatalogSingleSprite Background;
  CatalogSingleSprite DecorImage;
  CatalogSingleSprite KeyImage;
  Engine::Template QuestChestTemplate;  // both with a BaseQuestChestController
  Engine::Template BlockChestTemplate;
  std::vector<QuestsTabView> QuestTabViewConfigs;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore::Features::Quests
