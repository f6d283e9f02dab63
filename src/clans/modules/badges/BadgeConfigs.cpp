#include "clans/modules/badges/BadgeConfigs.h"

#include "clans/modules/badges/CoreBadge.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<UserBadgePackConfig> userBadgesType;
const Engine::SettingsType<ClanBadgePackConfig> clanBadgesType;

}  // namespace

std::shared_ptr<GameCore::IGameBadgeConfiguration> BadgeConfigData::AsGameBadge() const {
  return std::make_shared<CoreBadge>(*this);
}

BadgeDemands DemandsOf(const UserBadgePackConfig& players, const ClanBadgePackConfig& clans) {
  BadgeDemands demands;
  for (const auto* group :
       {&players.playerBadgesConfig, &clans.clanBadgesConfig, &clans.clanTopBadgesConfig}) {
    for (const auto& badge : group->badgesConfig) {
      for (const auto& level : badge->levelData) demands[badge->id].push_back(level->UpgradeValue());
    }
  }
  return demands;
}

}  // namespace Quenvale::Clans
