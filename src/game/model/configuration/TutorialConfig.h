#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Names.h"
#include "libs/catalog/CatalogObjectAsset.h"
#include "libs/model/BaseConfig.h"
#include "libs/model/Entity.h"

namespace Quenvale::Emberfield::Model {

enum class TutorialTriggerKey : std::int32_t {
  None = 0,
  OpenRout = 1,
  FirstTap = 2,
  TapCharged = 3,
  EnableInterface = 4,
  CollectGold = 5,
  OpenTowerScreen = 6,
  PurchaseTapUpgrade = 7,
  DisableInterface = 8,
  CloseRout = 9,
  CloseTowerScreen = 10,
  OpenHeroesScreen = 11,
  PurchaseHero = 12,
  FlyingBonusStarted = 13,
  Timer = 14,
  TakeFlyingBonus = 15,
  PauseGame = 16,
  KillXBosses = 17,
  OpenStoreScreen = 18,
  OpenRouletteScreen = 19,
  ScrollToPosition = 20,
  OpenAmuletScreen = 21,
  OpenAmuletInfo = 22,
  OpenForgeScreen = 23,
  FreeForge = 24,
  CollectMagma = 25,
  OpenModulesScreen = 26,
  PurchaseFirstModule = 27,
  OpenPrestigeScreen = 28,
  PrestigeReset = 29,
  OpenRelicsScreen = 30,
  CreateRelic = 31,
};
ENGINE_NAMES(TutorialTriggerKey, None, OpenRout, FirstTap, TapCharged, EnableInterface, CollectGold,
             OpenTowerScreen, PurchaseTapUpgrade, DisableInterface, CloseRout, CloseTowerScreen,
             OpenHeroesScreen, PurchaseHero, FlyingBonusStarted, Timer, TakeFlyingBonus, PauseGame,
             KillXBosses, OpenStoreScreen, OpenRouletteScreen, ScrollToPosition, OpenAmuletScreen,
             OpenAmuletInfo, OpenForgeScreen, FreeForge, CollectMagma, OpenModulesScreen, PurchaseFirstModule,
             OpenPrestigeScreen, PrestigeReset, OpenRelicsScreen, CreateRelic)

enum class TutorialEpisodeType : std::int32_t { Hub = 0 };
ENGINE_NAMES(TutorialEpisodeType, Hub)

class TutorialStepData final : public CustomEditor::Models::Entity {
 public:
  TutorialTriggerKey Trigger{};  // what starts the step
  double Count = 0;              // what Trigger or Event needs: tap charge, gold, stage, ...
  TutorialTriggerKey Event{};    // what the step then does or waits for
  std::string RoutKey;           // the screen on which the step is shown
  Engine::Template asset;        // the step's canvas
  std::int64_t DelayTime = 0;
  bool EntryPoint = false;      // whether the episode begins here if it follows another
  bool MarkAsComplete = false;  // whether the episode is complete after this step
  bool ComesBack = false;       // whether the episode begins again if the player leaves the screen

  GameCore::CatalogObjectAsset Asset() const { return asset; }

  void Describe(Engine::Fields& field) override;
};

class TutorialEpisodeData final : public CustomEditor::Models::Entity {
 public:
  TutorialEpisodeType Type{};
  std::vector<TutorialStepData> StepDatas;

  void Describe(Engine::Fields& field) override;
};

class TutorialConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<TutorialEpisodeData> Episodes;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
