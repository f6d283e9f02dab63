#pragma once

#include "shelf/season/IBattlePassInstance.h"
#include "ui/alerts/Alert.h"

// What a pass has to tell and to ask. The views of the first three are the game's.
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

// Sells the way to the next stage.
struct StageSkipAlert final : BattlePassAlert {
  using BattlePassAlert::BattlePassAlert;
};

}  // namespace Quenvale::GameCore::Features::BattlePass
