#pragma once

#include "core/features/GCConfig.h"
#include "scene/Template.h"
#include "ui/fragments/ExternalFragments.h"
#include "ui/fragments/FragmentKinds.h"

// The templates of the game core's screens: "features/screens.json" of the assets. An empty template opens
// nothing.
namespace Quenvale::GameCore::Features::Screens {

struct CorePanels {
  Engine::Template fragmentsPanel;  // the one that holds pages
  Engine::Template couponPanel;
  Engine::Template pvpArenaLeaguesPanel;
  Engine::Template dailyLoginPanel;
  Engine::Template roulettePanel;
  Engine::Template rouletteProgressPanel;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, fragmentsPanel, couponPanel, pvpArenaLeaguesPanel, dailyLoginPanel, roulettePanel,
                  rouletteProgressPanel);
  }
};

struct CoreFragments {
  Engine::Template settings;
  Engine::Template devMode;
  Engine::Template events;
  Engine::Template luckyWheel;
  Engine::Template languages;
  Engine::Template quests;

  Engine::Template Of(CoreFragmentKind kind) const;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, settings, devMode, events, luckyWheel, languages, quests);
  }
};

struct CoreScreensConfiguration {
  CorePanels corePanels;
  CoreFragments coreFragments;
  ExternalFragments externalFragments;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, corePanels, coreFragments, externalFragments); }
};

struct ScreensFeatureConfig final : FeatureConfig {
  CoreScreensConfiguration coreScreens;

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, coreScreens);
  }
};

}  // namespace Quenvale::GameCore::Features::Screens
