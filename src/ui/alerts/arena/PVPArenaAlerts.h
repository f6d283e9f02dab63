#pragma once

#include <cstdint>
#include <memory>

#include "core/results/Callbacks.h"
#include "libs/catalog/CatalogSprite.h"
#include "ui/alerts/Alert.h"
#include "ui/alerts/arena/IPVPArenaEnergyRestorer.h"
#include "ui/alerts/arena/PVPArenaLeagueChange.h"

// The messages of an arena in which players fight each other.
namespace Quenvale::GameCore::Features::Alerts {

// A badge for the player's league.
struct PVPArenaBadgeAlert final : Alert {
  PVPArenaBadgeAlert(std::int32_t league, std::shared_ptr<CatalogSprite> icon)
      : League(league), Icon(std::move(icon)) {}

  std::int32_t League;
  std::shared_ptr<CatalogSprite> Icon;
};

struct PVPArenaTopLeagueBadgeAlert final : Alert {
  PVPArenaTopLeagueBadgeAlert(std::int32_t league, std::shared_ptr<CatalogSprite> icon)
      : League(league), Icon(std::move(icon)) {}

  std::int32_t League;
  std::shared_ptr<CatalogSprite> Icon;
};

struct PVPArenaSeasonEndedWithBadgeAlert : Alert {
  PVPArenaSeasonEndedWithBadgeAlert(std::int32_t season, std::int32_t league)
      : Season(season), League(league) {}

  std::int32_t Season;
  std::int32_t League;
};

struct PVPArenaSeasonEndedWithoutBadgeAlert final : PVPArenaSeasonEndedWithBadgeAlert {
  using PVPArenaSeasonEndedWithBadgeAlert::PVPArenaSeasonEndedWithBadgeAlert;
};

struct PVPArenaLeagueChangedAlert final : Alert {
  PVPArenaLeagueChangedAlert(PVPArena::PVPArenaLeagueChange leagueChange, bool canTakeLeagueReward)
      : LeagueChange(leagueChange), CanTakeLeagueReward(canTakeLeagueReward) {}

  PVPArena::PVPArenaLeagueChange LeagueChange;
  bool CanTakeLeagueReward;
};

// Sells energy. Exactly one of the handlers runs, even if the player doesn't answer.
struct PVPArenaEnergyPurchaseAlert final : Alert {
  PVPArenaEnergyPurchaseAlert(std::shared_ptr<PVPArena::IPVPArenaEnergyRestorer> restorer,
                              Block<> successHandler, FailBlock failHandler)
      : Restorer(std::move(restorer)),
        SuccessHandler(std::move(successHandler)),
        FailHandler(std::move(failHandler)) {}

  std::shared_ptr<PVPArena::IPVPArenaEnergyRestorer> Restorer;
  Block<> SuccessHandler;
  FailBlock FailHandler;
};

}  // namespace Quenvale::GameCore::Features::Alerts
