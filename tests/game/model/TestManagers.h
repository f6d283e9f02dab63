#pragma once

#include <string>

#include "application/Application.h"
#include "core/host/QVGCInstance.h"
#include "game/model/TestGameMediator.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/EnemyConfig.h"
#include "game/model/configuration/TutorialQuestsConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/rewards/ChestsManager.h"
#include "game/model/rewards/RewardManager.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"
#include "ui/settings/SettingsFeature.h"

namespace Quenvale::Emberfield::Model {

// Starts a manager, and throws what goes wrong.
inline void Start(IManager& manager) {
  Engine::Task<> task = manager.Initialize();
  task.operator co_await().await_resume();
}

// What the manager saves is read by a new one.
template <class Manager>
void Restore(const Engine::Json& saved, Manager& manager) {
  manager.ReadSave(Engine::Json::Parse(saved.Text()));
  Start(manager);
}

// A small game: managers that know each other, and settings that a test may still change.
//
// Five waves a stage. Bosses have 100 health and pay 10 gold at stage 1; each following one has twice the
// health, later four times, and pays three times, later five times the gold. The others have and pay half of
// that at the first two stages, and a quarter later.
struct TestManagers {
  static constexpr const char* kDocument = R"({
    "data": {
      "offline_farm_min_time": 60, "megaboost_multiplier": 2, "megaboost_time": 300,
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
      "chests": [{"id": 2, "rewards": [{"type": 1, "currency_type": 1, "value": 10},
                                       {"type": 1, "currency_type": 2, "value": 5}]}]
    }
  })";

  explicit TestManagers(TestGameMediator& mediator, const std::string& document = kDocument)
      : configuration(AllSettings(), document, "{}"),
        abilities(mediator),
        achievements(mediator),
        analytics(mediator),
        battle(mediator),
        boosters(mediator),
        chests(mediator),
        currencies(mediator),
        megaBoost(mediator),
        offlineFarm(mediator),
        quests(mediator),
        rewards(mediator),
        sounds(mediator),
        statistics(mediator),
        time(mediator),
        tower(mediator) {
    mediator.configuration = &configuration;
    mediator.abilitiesManager = &abilities;
    mediator.achievementManager = &achievements;
    mediator.analyticsManager = &analytics;
    mediator.battleManager = &battle;
    mediator.boostersManager = &boosters;
    mediator.chestsManager = &chests;
    mediator.currencyManager = &currencies;
    mediator.megaBoostManager = &megaBoost;
    mediator.offlineFarmManager = &offlineFarm;
    mediator.tutorialQuestsManager = &quests;
    mediator.rewardManager = &rewards;
    mediator.soundManager = &sounds;
    mediator.statisticManager = &statistics;
    mediator.timeManager = &time;
    mediator.towerManager = &tower;

    enemyConfig.enemies = {{.id = 1}, {.id = 2, .viewData = {.groupType = EnemyGroupType::Trio}}, {.id = 3}};
    soundConfig.sounds = {
        {SoundType::MainMusic, "valley"}, {SoundType::CreateBoss, "boss"}, {SoundType::BigTap, "big"}};
    soundConfig.tapSound = {{.AudioClip = "tap"}};

    std::vector<std::unique_ptr<GameCore::Feature>> features;
    features.push_back(std::make_unique<GameCore::Features::Settings::SettingsFeature>());
    Engine::The<GameCore::QVGCInstance>().features =
        std::make_unique<GameCore::FeatureStorage>(std::move(features));
  }

  // As a new game.
  void StartAll() {
    for (IManager* manager :
         std::initializer_list<IManager*>{&time, &battle, &currencies, &boosters, &offlineFarm, &statistics,
                                          &chests, &rewards, &quests, &megaBoost, &sounds}) {
      Start(*manager);
    }
  }

  EnemyConfig enemyConfig;
  BoostersConfig boostersConfig;
  TutorialQuestsConfig questsConfig;
  SoundConfig soundConfig;
  Model::Configuration configuration;

  Abilities::AbilitiesManager abilities;
  Achievement::AchievementManager achievements;
  Analytics::AnalyticsManager analytics;
  Battle::BattleManager battle;
  BoostersManager boosters;
  ChestsManager chests;
  CurrencyManager currencies;
  MegaBoostManager megaBoost;
  OfflineFarmManager offlineFarm;
  TutorialQuests::TutorialQuestsManager quests;
  Rewards::RewardManager rewards;
  SoundManager sounds;
  StatisticManager statistics;
  TimeManager time;
  TowerManager tower;

 private:
  MainConfig AllSettings() {
    MainConfig all;
    all.configs = {enemyConfig, boostersConfig, questsConfig, soundConfig};
    return all;
  }
};

}  // namespace Quenvale::Emberfield::Model
