#pragma once

#include <string>

#include "application/Application.h"
#include "core/host/QVGCInstance.h"
#include "game/model/TestGameMediator.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/EnemyConfig.h"
#include "game/model/configuration/TutorialQuestsConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Openings.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/rewards/ChestsManager.h"
#include "game/model/rewards/RewardManager.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"
#include "navigation/router/RouterService.h"
#include "ui/settings/SettingsFeature.h"

namespace Quenvale::Emberfield::Model {

// Starts a manager, and throws what goes wrong.
inline void Start(IManager& manager) {
  Engine::Task<> task = manager.Initialize();
  task.operator co_await().await_resume();
}

template <class Manager>
void Restore(const Engine::Json& saved, Manager& manager) {
  manager.ReadSave(Engine::Json::Parse(saved.Text()));
  Start(manager);
}

// A small game: managers that know each other, and settings that a test may still change.
//
// Each stage has five waves. The first boss has 100 health and pays 10 gold, the second one twice the health
// and three times the gold; then the factors are four and five. Other enemies have and pay half as much as
// their boss at the first two stages, and a quarter later.
//
// Heroes cost 10 gold a level, deal 100 a level and evolve at level 50, into the form 9, which deals 5000 a
// level. Module n is sold from stage n + 1 on, for 10 of its currency, and deals a fifth of the heroes'
// damage. A tap deals 5.
struct TestManagers {
  static constexpr const char* kDocument = R"({
    "data": {
      "offline_farm_min_time": 60, "megaboost_multiplier": 2, "megaboost_time": 300, "unit_lvl_cap": 1000,
      "double_prestige_hard_price": 5,
      "tap_config": {"base_tap_damage": 5, "base_tap_upgrade_price": 10, "base_tap_upgrade_multiplier": 2},
      "forge_free_artefact_period": 100, "forge_artefact_cost": 10, "forge_artefact_chance": 0.3,
      "max_amulet_shards_per_day": 10,
      "amulet_config": {
        "activation_time": 60, "exp_to_lvl_up": [3, 5], "activation_prices": [50, 80],
        "green_progress": {"values": [0.5, 0.6]}, "blue_progress": {"values": [0.7, 0.8]},
        "red_progress": {"values": [0.1, 0.2]}, "purple_progress": {"values": [0.3, 0.4]},
        "center_progress": {"values": [0.9, 1]}
      },
      "enemies": {
        "boss_wave_period": 5, "boss_base_hp": 100, "boss_base_reward": 10,
        "progression": [
          {"boss_hp_multiplier": 2, "boss_reward_multiplier": 3, "regular_enemy_min_hp": 0.5,
           "regular_enemy_max_hp": 0.5, "regular_enemy_min_reward": 0.5, "regular_enemy_max_reward": 0.5},
          {"boss_hp_multiplier": 4, "boss_reward_multiplier": 5, "regular_enemy_min_hp": 0.25,
           "regular_enemy_max_hp": 0.25, "regular_enemy_min_reward": 0.25, "regular_enemy_max_reward": 0.25}
        ]
      }
    },
    "collections": {
      "achievements": [{"id": 6, "type": 6, "level_data": [
        {"level": 1, "target": 10}, {"level": 2, "target": 100}, {"level": 3, "target": 1000}]}],
      "chests": [{"id": 2, "rewards": [{"type": 1, "currency_type": 1, "value": 10},
                                       {"type": 1, "currency_type": 2, "value": 5}]}]
    }
  })";

  explicit TestManagers(TestGameMediator& mediator, const std::string& document = kDocument)
      : configuration(AllSettings(), document, "{}"),
        abilities(mediator),
        achievements(mediator),
        alerts(mediator),
        amulet(mediator),
        analytics(mediator),
        artefacts(mediator),
        battle(mediator),
        boosters(mediator),
        chests(mediator),
        currencies(mediator),
        megaBoost(mediator),
        offlineFarm(mediator),
        quests(mediator),
        relics(mediator),
        rewards(mediator),
        sounds(mediator),
        statistics(mediator),
        time(mediator),
        tower(mediator) {
    mediator.routerService = &router;
    mediator.configuration = &configuration;
    mediator.abilitiesManager = &abilities;
    mediator.achievementManager = &achievements;
    mediator.alertsManager = &alerts;
    mediator.amuletManager = &amulet;
    mediator.analyticsManager = &analytics;
    mediator.artefactsManager = &artefacts;
    mediator.battleManager = &battle;
    mediator.boostersManager = &boosters;
    mediator.chestsManager = &chests;
    mediator.currencyManager = &currencies;
    mediator.megaBoostManager = &megaBoost;
    mediator.offlineFarmManager = &offlineFarm;
    mediator.tutorialQuestsManager = &quests;
    mediator.relicsManager = &relics;
    mediator.rewardManager = &rewards;
    mediator.soundManager = &sounds;
    mediator.statisticManager = &statistics;
    mediator.timeManager = &time;
    mediator.towerManager = &tower;

    enemyConfig.enemies = {{.id = 1}, {.id = 2, .viewData = {.groupType = EnemyGroupType::Trio}}, {.id = 3}};
    SetUpTower();
    SetUpCollections();
    soundConfig.sounds = {{SoundType::MainMusic, "valley"},
                          {SoundType::CreateBoss, "boss"},
                          {SoundType::BigTap, "big"},
                          {SoundType::UnitEvolve, "evolve"}};
    soundConfig.tapSound = {{.AudioClip = "tap"}};
    openingsConfig.wheel = 5;
    openingsConfig.amulet = openingsConfig.shards = 10;
    openingsConfig.forge = 15;

    std::vector<std::unique_ptr<GameCore::Feature>> features;
    features.push_back(std::make_unique<GameCore::Features::Settings::SettingsFeature>());
    Engine::The<GameCore::QVGCInstance>().features =
        std::make_unique<GameCore::FeatureStorage>(std::move(features));
  }

  // As a new game.
  void StartAll() {
    for (IManager* manager : std::initializer_list<IManager*>{
             &time, &battle, &currencies, &tower, &boosters, &offlineFarm, &relics, &artefacts, &achievements,
             &statistics, &chests, &amulet, &rewards, &abilities, &quests, &megaBoost, &sounds}) {
      Start(*manager);
    }
  }

  AbilitiesConfig abilitiesConfig;
  ArtefactsConfig artefactsConfig;
  EnemyConfig enemyConfig;
  ModulesConfig modulesConfig;
  RelicsConfig relicsConfig;
  UnitAbilitiesConfig unitAbilitiesConfig;
  UnitsConfig unitsConfig;
  BoostersConfig boostersConfig;
  TutorialQuestsConfig questsConfig;
  OpeningsConfig openingsConfig;
  SoundConfig soundConfig;
  Model::Configuration configuration;

  ::Emberfield::Services::Router::RouterConfig routes;
  ::Emberfield::Services::Router::RouterService router{routes};  // without any screens
  Abilities::AbilitiesManager abilities;
  Achievement::AchievementManager achievements;
  Alerts::AlertsManager alerts;
  Amulet::AmuletManager amulet;
  Analytics::AnalyticsManager analytics;
  Artefacts::ArtefactsManager artefacts;
  Battle::BattleManager battle;
  BoostersManager boosters;
  ChestsManager chests;
  CurrencyManager currencies;
  MegaBoostManager megaBoost;
  OfflineFarmManager offlineFarm;
  TutorialQuests::TutorialQuestsManager quests;
  RelicsManager relics;
  Rewards::RewardManager rewards;
  SoundManager sounds;
  StatisticManager statistics;
  TimeManager time;
  TowerManager tower;

 private:
  MainConfig AllSettings() {
    MainConfig all;
    all.configs = {abilitiesConfig,     artefactsConfig, enemyConfig,  boostersConfig,
                   modulesConfig,       openingsConfig,  questsConfig, relicsConfig,
                   unitAbilitiesConfig, unitsConfig,     soundConfig};
    return all;
  }

  void SetUpTower() {
    const UnitViewData viewData{.stages = {{1, "1"}, {10, "2"}}};
    for (const std::int32_t id : {1, 2, 3, 4, 5, 6, 7, 8, 9, 57}) {
      unitsConfig.units.push_back({.id = id,
                                   .basePrice = 10,
                                   .baseAttack = id == 9 ? 5000.0 : 100.0,
                                   .attackCooldown = 2,
                                   .evolutionLevel = id < 9 ? 50 : 1001,
                                   .evolutions = {9},
                                   .abilityId = id == 9 ? 3 : 1,
                                   .viewData = viewData});
    }
    unitAbilitiesConfig.abilities = {{1, ModificatorType::TapDamage, 0.1f, "TAP"},
                                     {3, ModificatorType::GoldOffline, 1.2f, "GOLD"}};
    for (const std::int32_t id : {1, 2, 3}) {
      modulesConfig.modules.push_back({.id = id,
                                       .currencyType = static_cast<CurrencyType>(4 + id),
                                       .levelToUnlock = id + 1,
                                       .upgradePrices = {10},
                                       .damageProgression = {0.2f},
                                       .abilitiesData = {{1, ModificatorType::TapDamage, 0.1f, "TAP"}}});
    }
    for (const SkillType type : Engine::AllOf<SkillType>()) {
      if (type == SkillType::None) continue;
      abilitiesConfig.abilities.push_back({.type = type,
                                           .cooldown = 60,
                                           .duration = 30,
                                           .basePrice = 100,
                                           .powerUpData = {{0, 0.5f}, {1, 2}}});
    }
  }

  void SetUpCollections() {
    relicsConfig.baseRelicPrice = 10;
    relicsConfig.relicPriceMultiplier = 1.5;
    for (std::int32_t id = 1; id <= 24; ++id) {
      relicsConfig.relics.push_back({.id = id,
                                     .totalDamageModificatorValues = {0.1f, 0.2f},
                                     .specialType = ModificatorType::HpBossDecrease,
                                     .specialModificatorValues = {0.01f, 0.02f},
                                     .upgradePrices = {7}});
    }
    artefactsConfig.upgradePrices = {2, 3, 5};
    for (std::int32_t i = 0; i < 24; ++i) {
      artefactsConfig.artefacts.push_back(
          {.unitId = i / 3, .slotId = i % 3, .baseMultiplier = 1.5f, .additionalMultiplier = 0.25f});
    }
  }
};

}  // namespace Quenvale::Emberfield::Model
