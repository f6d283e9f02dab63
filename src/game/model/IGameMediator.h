#pragma once

#include "events/Stream.h"

namespace Emberfield::Services::Router {
class RouterService;
}

namespace Quenvale::Emberfield::LuckyWheel {
class LuckyWheelManager;
}

namespace Quenvale::Emberfield::Model {

class Configuration;

namespace Abilities {
class AbilitiesManager;
}
namespace Achievement {
class AchievementManager;
}
namespace Ads {
class AdsManager;
}
namespace Alerts {
class AlertsManager;
}
namespace Amulet {
class AmuletManager;
}
namespace Analytics {
class AnalyticsManager;
}
namespace Artefacts {
class ArtefactsManager;
}
namespace Battle {
class BattleManager;
}
namespace Rewards {
class RewardManager;
}
namespace Tutorial {
class TutorialManager;
}
namespace TutorialQuests {
class TutorialQuestsManager;
}
class Attention;
class BoostersManager;
class ChestsManager;
class CurrencyManager;
class MegaBoostManager;
class OfflineFarmManager;
class PlayerManager;
class RelicsManager;
class SoundManager;
class StatisticManager;
class StoreItemManager;
class StoreManager;
class TimeManager;
class TowerManager;

// The root of the game model, through which the managers, the battle and the screens reach each other. Code
// without a reference to it calls TheGame().
class IGameMediator {
 public:
  virtual ~IGameMediator() = default;

  virtual Engine::Stream<float>& OnUpdate() = 0;  // real seconds of each frame, once all managers are updated
  virtual ::Emberfield::Services::Router::RouterService& RouterService() = 0;
  virtual const Model::Configuration& Configuration() const = 0;

  virtual Ads::AdsManager& AdsManager() = 0;
  virtual Model::PlayerManager& PlayerManager() = 0;
  virtual Alerts::AlertsManager& AlertsManager() = 0;
  virtual Model::TimeManager& TimeManager() = 0;
  virtual Battle::BattleManager& BattleManager() = 0;
  virtual Model::CurrencyManager& CurrencyManager() = 0;
  virtual Model::TowerManager& TowerManager() = 0;
  virtual Model::BoostersManager& BoostersManager() = 0;
  virtual Model::OfflineFarmManager& OfflineFarmManager() = 0;
  virtual Model::RelicsManager& RelicsManager() = 0;
  virtual Artefacts::ArtefactsManager& ArtefactsManager() = 0;
  virtual Achievement::AchievementManager& AchievementManager() = 0;
  virtual Model::StatisticManager& StatisticManager() = 0;
  virtual Model::ChestsManager& ChestsManager() = 0;
  virtual Amulet::AmuletManager& AmuletManager() = 0;
  virtual Rewards::RewardManager& RewardManager() = 0;
  virtual Abilities::AbilitiesManager& AbilitiesManager() = 0;
  virtual LuckyWheel::LuckyWheelManager& LuckyWheelManager() = 0;
  virtual TutorialQuests::TutorialQuestsManager& TutorialQuestsManager() = 0;
  virtual Model::MegaBoostManager& MegaBoostManager() = 0;
  virtual Model::SoundManager& SoundManager() = 0;
  virtual Analytics::AnalyticsManager& AnalyticsManager() = 0;
  virtual Model::StoreManager& StoreManager() = 0;
  virtual Model::StoreItemManager& StoreItemManager() = 0;
  virtual Tutorial::TutorialManager& TutorialManager() = 0;
  virtual Model::Attention& Attention() = 0;

  // Saves at once if `isForce`, otherwise at the end of Update: by then a purchase is complete, so no save
  // holds only half of it.
  virtual void Save(bool isForce) = 0;
  virtual void ResetState() = 0;  // the prestige
};

}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield {

// The game that is being played. Throws while there is none.
Model::IGameMediator& TheGame();

}  // namespace Quenvale::Emberfield
