#pragma once

#include "shelf/season/IBattlePassInstance.h"
#include "ui/alerts/Alert.h"

// The alerts of a pass. The game brings the views for all except StageSkipAlert.
namespace Quenvale::GameCore::Features::BattlePass {

struct BattlePassAlert : Alerts::Alert {
  explicit BattlePassAlert(SharedBattlePass pass) : BattlePassInstance(std::move(pass)) {}

  SharedBattlePass BattlePassInstance;
};

struct BattlePassInfoAlert final : BattlePassAlert {
  using BattlePassAlert::BattlePassAlert;
};
struct BattlePassPurchasedAlert final : BattlePassAlert {
  using BattlePassAlert::BattlePassAlert;
};
struct BattlePassSeasonInfoAlert final : BattlePassAlert {
  using BattlePassAlert::BattlePassAlert;
};

// Offers to skip the current stage for hard currency.
struct StageSkipAlert final : BattlePassAlert {
  using BattlePassAlert::BattlePassAlert;
};

}  // namespace Quenvale::GameCore::Features::BattlePass
