#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "events/Subject.h"
#include "game/model/IGameMediator.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/ads/AdsManager.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Attention.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/player/PlayerManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/rewards/ChestsManager.h"
#include "game/model/rewards/RewardManager.h"
#include "game/model/saving/SaveManager.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/store/StoreManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/model/tutorial/TutorialManager.h"
#include "game/model/wheel/LuckyWheelManager.h"
#include "navigation/router/RouterService.h"

namespace Quenvale::Emberfield::Model {

// The game itself, without its scenes: settings, router, and the managers with all state and rules. The
// save's record "game" has a member for each manager's state.
class GameMediator final : public IGameMediator, public GameCore::Features::Save::ISaveable {
 public:
  // Like Initialize, throws if the game can't be created. Nothing is saved until both have succeeded, so a
  // new mediator can replace a failed one.
  explicit GameMediator(GameCore::Features::Save::ISaveProvider& saveProvider,
                        Model::Configuration configuration = Model::Configuration::Load());
  Engine::Task<> Initialize();
  // The first half of Initialize, without screens: restores the saved game and counts the time since then.
  Engine::Task<> Restore();

  void Update(float deltaTime);  // every frame, in real seconds
  void OnPaused();
  void OnResumed();  // has the clock checked, then counts the absence as offline time

  Engine::Stream<float>& OnUpdate() override { return onUpdate; }
  ::Emberfield::Services::Router::RouterService& RouterService() override { return routerService; }
  const Model::Configuration& Configuration() const override { return configuration; }
  ISaveManager& SaveManager() { return saveManager; }

  Ads::AdsManager& AdsManager() override { return adsManager; }
  Model::PlayerManager& PlayerManager() override { return playerManager; }
  Alerts::AlertsManager& AlertsManager() override { return alertsManager; }
  Model::TimeManager& TimeManager() override { return timeManager; }
  Battle::BattleManager& BattleManager() override { return battleManager; }
  Model::CurrencyManager& CurrencyManager() override { return currencyManager; }
  Model::TowerManager& TowerManager() override { return towerManager; }
  Model::BoostersManager& BoostersManager() override { return boostersManager; }
  Model::OfflineFarmManager& OfflineFarmManager() override { return offlineFarmManager; }
  Model::RelicsManager& RelicsManager() override { return relicsManager; }
  Artefacts::ArtefactsManager& ArtefactsManager() override { return artefactsManager; }
  Achievement::AchievementManager& AchievementManager() override { return achievementManager; }
  Model::StatisticManager& StatisticManager() override { return statisticManager; }
  Model::ChestsManager& ChestsManager() override { return chestsManager; }
  Amulet::AmuletManager& AmuletManager() override { return amuletManager; }
  Rewards::RewardManager& RewardManager() override { return rewardManager; }
  Abilities::AbilitiesManager& AbilitiesManager() override { return abilitiesManager; }
  LuckyWheel::LuckyWheelManager& LuckyWheelManager() override { return luckyWheelManager; }
  TutorialQuests::TutorialQuestsManager& TutorialQuestsManager() override { return tutorialQuestsManager; }
  Model::MegaBoostManager& MegaBoostManager() override { return megaBoostManager; }
  Model::SoundManager& SoundManager() override { return soundManager; }
  Analytics::AnalyticsManager& AnalyticsManager() override { return analyticsManager; }
  Model::StoreManager& StoreManager() override { return storeManager; }
  Model::StoreItemManager& StoreItemManager() override { return storeItemManager; }
  Tutorial::TutorialManager& TutorialManager() override { return tutorialManager; }
  Model::Attention& Attention() override { return attention; }

  void Save(bool isForce) override;
  void ResetState() override;
  GameCore::Features::Save::SaveData ToSaveData() override;

  Engine::Lifetime lifetime;

 private:
  // The game clock (TimeModule) when the player left.
  struct Moment {
    std::int64_t actualTime;
    bool isValid;
    std::int64_t totalTime;
  };

  template <class Manager, class... More>
  Manager& Add(More&... more);
  void ReadSaves();
  Engine::Task<> InitializeManagers();
  void OfflineTick(float time);
  void ResetManagers();
  void EndAbsence();

  GameCore::Features::Save::ISaveProvider& saveProvider;
  const Model::Configuration configuration;
  Model::SaveManager saveManager{saveProvider};
  ::Emberfield::Services::Router::RouterService routerService;
  Engine::Subject<float> onUpdate;
  std::optional<Moment> left;  // set until the absence is counted
  bool wantsSave = false;
  Engine::Subscription clockCheck;

  std::vector<std::unique_ptr<IManager>> allManagers;
  std::vector<IUpdateManager*> updateManagers;
  std::vector<IOfflineTickManager*> offlineTickManagers;

  // The managers are initialized, saved and reset in this order.
  Ads::AdsManager& adsManager = Add<Ads::AdsManager>();
  Model::PlayerManager& playerManager = Add<Model::PlayerManager>(saveProvider);
  Alerts::AlertsManager& alertsManager = Add<Alerts::AlertsManager>();
  Model::TimeManager& timeManager = Add<Model::TimeManager>();
  Battle::BattleManager& battleManager = Add<Battle::BattleManager>();
  Model::CurrencyManager& currencyManager = Add<Model::CurrencyManager>();
  Model::TowerManager& towerManager = Add<Model::TowerManager>();
  Model::BoostersManager& boostersManager = Add<Model::BoostersManager>();
  Model::OfflineFarmManager& offlineFarmManager = Add<Model::OfflineFarmManager>();
  Model::RelicsManager& relicsManager = Add<Model::RelicsManager>();
  Artefacts::ArtefactsManager& artefactsManager = Add<Artefacts::ArtefactsManager>();
  Achievement::AchievementManager& achievementManager = Add<Achievement::AchievementManager>();
  Model::StatisticManager& statisticManager = Add<Model::StatisticManager>();
  Model::StoreManager& storeManager = Add<Model::StoreManager>(saveProvider);
  Model::ChestsManager& chestsManager = Add<Model::ChestsManager>();
  Amulet::AmuletManager& amuletManager = Add<Amulet::AmuletManager>();
  Rewards::RewardManager& rewardManager = Add<Rewards::RewardManager>();
  Abilities::AbilitiesManager& abilitiesManager = Add<Abilities::AbilitiesManager>();
  LuckyWheel::LuckyWheelManager& luckyWheelManager = Add<LuckyWheel::LuckyWheelManager>();
  TutorialQuests::TutorialQuestsManager& tutorialQuestsManager = Add<TutorialQuests::TutorialQuestsManager>();
  Model::MegaBoostManager& megaBoostManager = Add<Model::MegaBoostManager>();
  Tutorial::TutorialManager& tutorialManager = Add<Tutorial::TutorialManager>(saveManager);
  Model::SoundManager& soundManager = Add<Model::SoundManager>();
  Analytics::AnalyticsManager& analyticsManager = Add<Analytics::AnalyticsManager>();
  Model::StoreItemManager& storeItemManager = Add<Model::StoreItemManager>();
  Model::Attention& attention = Add<Model::Attention>();
};

template <class Manager, class... More>
Manager& GameMediator::Add(More&... more) {
  auto manager = std::make_unique<Manager>(*this, more...);
  Manager& added = *manager;
  allManagers.push_back(std::move(manager));
  return added;
}

}  // namespace Quenvale::Emberfield::Model
