#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Settings.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Roulette {

// How rewards of one type look.
struct RouletteViewConfiguration {
  std::int32_t ItemType = 0;
  Engine::Template CustomRewardViewTemplate;       // for a cell, with a RewardViewController
  Engine::Template CustomRewardViewLargeTemplate;  // for a dialog, with a RewardViewController
  std::string TitleKey;                            // this and DescriptionKey are for the game's views
  std::string DescriptionKey;
  bool HasDescription = false;
  bool CanBeWithShadow = false;  // darkens the cell of a top prize that can't be won any more

  void Describe(Engine::Fields& field);
};
using RewardItemView = RouletteViewConfiguration;

class RouletteViewConfig final : public Engine::SettingsObject {
 public:
  CatalogSingleSprite MainBackground;
  CatalogSingleSprite ProgressBackground;
  CatalogSingleSprite Currency;  // the ticket
  CatalogSingleSprite HardCurrency;
  CatalogSingleSprite TutorialPointer;
  std::vector<RouletteViewConfiguration> ItemsView;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore::Features::Roulette
