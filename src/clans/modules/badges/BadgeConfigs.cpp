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

BadgeDemands DemandsOf(const Engine::Json& players, const Engine::Json& clans) {
  BadgeDemands demands;
  for (const Engine::Json& group :
       {players["playerBadgesConfig"], clans["clanBadgesConfig"], clans["clanTopBadgesConfig"]}) {
    for (const Engine::Json& badge : group["badgesConfig"].Items()) {
      auto& levels = demands[badge["id"].ToString()];
      for (const Engine::Json& level : badge["levelData"].Items()) {
        levels.push_back(level["upgradeValue"].ToDouble());
      }
    }
  }
  return demands;
}

}  // namespace Quenvale::Clans
