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
  Engine::Template CustomRewardViewTemplate;       // in a cell, with a RewardViewController
  Engine::Template CustomRewardViewLargeTemplate;  // the same in the dialog that shows one reward
  std::string TitleKey;                            // these three are for the game's views
  std::string DescriptionKey;
  bool HasDescription = false;
  bool CanBeWithShadow = false;  // as a top prize it stays, darkened, if it can't be won any more

  void Describe(Engine::Fields& field);
};
// What a view was given of it.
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
