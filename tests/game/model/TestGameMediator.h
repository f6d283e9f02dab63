#pragma once

#include <stdexcept>

#include "events/Subject.h"
#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::Model {

// Holds what a test gives it, and throws if another manager is asked for:
//
//   TestGameMediator mediator;
//   CurrencyManager currencies(mediator);
//   mediator.currencyManager = &currencies;
class TestGameMediator final : public IGameMediator {
 public:
  Engine::Subject<float> onUpdate;
  ::Emberfield::Services::Router::RouterService* routerService = nullptr;
  const Model::Configuration* configuration = nullptr;
  Ads::AdsManager* adsManager = nullptr;
  Model::PlayerManager* playerManager = nullptr;
  Alerts::AlertsManager* alertsManager = nullptr;
  Model::TimeManager* timeManager = nullptr;
  Battle::BattleManager* battleManager = nullptr;
  Model::CurrencyManager* currencyManager = nullptr;
  Model::TowerManager* towerManager = nullptr;
  Model::BoostersManager* boostersManager = nullptr;
  Model::OfflineFarmManager* offlineFarmManager = nullptr;
  Model::RelicsManager* relicsManager = nullptr;
  Artefacts::ArtefactsManager* artefactsManager = nullptr;
  Achievement::AchievementManager* achievementManager = nullptr;
  Model::StatisticManager* statisticManager = nullptr;
  Model::ChestsManager* chestsManager = nullptr;
  Amulet::AmuletManager* amuletManager = nullptr;
  Rewards::RewardManager* rewardManager = nullptr;
  Abilities::AbilitiesManager* abilitiesManager = nullptr;
  LuckyWheel::LuckyWheelManager* luckyWheelManager = nullptr;
  TutorialQuests::TutorialQuestsManager* tutorialQuestsManager = nullptr;
  Model::MegaBoostManager* megaBoostManager = nullptr;
  Model::SoundManager* soundManager = nullptr;
  Analytics::AnalyticsManager* analyticsManager = nullptr;
  Model::StoreItemManager* storeItemManager = nullptr;
  Model::StoreManager* storeManager = nullptr;
  Tutorial::TutorialManager* tutorialManager = nullptr;
  Model::Attention* attention = nullptr;
  int saves = 0;
  int resets = 0;

  Engine::Stream<float>& OnUpdate() override { return onUpdate; }
  ::Emberfield::Services::Router::RouterService& RouterService() override { return Given(routerService); }
  const Model::Configuration& Configuration() const override { return Given(configuration); }
  Ads::AdsManager& AdsManager() override { return Given(adsManager); }
  Model::PlayerManager& PlayerManager() override { return Given(playerManager); }
  Alerts::AlertsManager& AlertsManager() override { return Given(alertsManager); }
  Model::TimeManager& TimeManager() override { return Given(timeManager); }
  Battle::BattleManager& BattleManager() override { return Given(battleManager); }
  Model::CurrencyManager& CurrencyManager() override { return Given(currencyManager); }
  Model::TowerManager& TowerManager() override { return Given(towerManager); }
  Model::BoostersManager& BoostersManager() override { return Given(boostersManager); }
  Model::OfflineFarmManager& OfflineFarmManager() override { return Given(offlineFarmManager); }
  Model::RelicsManager& RelicsManager() override { return Given(relicsManager); }
  Artefacts::ArtefactsManager& ArtefactsManager() override { return Given(artefactsManager); }
  Achievement::AchievementManager& AchievementManager() override { return Given(achievementManager); }
  Model::StatisticManager& StatisticManager() override { return Given(statisticManager); }
  Model::ChestsManager& ChestsManager() override { return Given(chestsManager); }
  Amulet::AmuletManager& AmuletManager() override { return Given(amuletManager); }
  Rewards::RewardManager& RewardManager() override { return Given(rewardManager); }
  Abilities::AbilitiesManager& AbilitiesManager() override { return Given(abilitiesManager); }
  LuckyWheel::LuckyWheelManager& LuckyWheelManager() override { return Given(luckyWheelManager); }
  TutorialQuests::TutorialQuestsManager& TutorialQuestsManager() override {
    return Given(tutorialQuestsManager);
  }
  Model::MegaBoostManager& MegaBoostManager() override { return Given(megaBoostManager); }
  Model::SoundManager& SoundManager() override { return Given(soundManager); }
  Analytics::AnalyticsManager& AnalyticsManager() override { return Given(analyticsManager); }
  Model::StoreManager& StoreManager() override { return Given(storeManager); }
  Model::StoreItemManager& StoreItemManager() override { return Given(storeItemManager); }
  Tutorial::TutorialManager& TutorialManager() override { return Given(tutorialManager); }
  Model::Attention& Attention() override { return Given(attention); }
  void Save(bool) override { ++saves; }
  void ResetState() override { ++resets; }

 private:
  template <class T>
  static T& Given(T* object) {
    if (!object) throw std::logic_error("The test has not given this to its mediator");
    return *object;
  }
};

}  // namespace Quenvale::Emberfield::Model
