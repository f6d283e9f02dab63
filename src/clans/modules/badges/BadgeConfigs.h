#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/adapters/BadgeLevelData.h"
#include "core/adapters/IBadgeConfiguration.h"
#include "data/Settings.h"

// The badges as designers write them down. The first entry of a badge's levels is the step to level 1.
namespace Quenvale::Clans {

struct BadgeConfigData final : GameCore::IBadgeConfiguration {
  std::string id;
  std::string description;        // the key of a text, in which "{0}" is what the level demands
  bool multiBadges = false;       // each level stands on the pages as a badge of its own
  bool dontSendOnServer = false;  // clan mates are not told
  std::vector<std::shared_ptr<GameCore::BadgeLevelData>> levelData;
  GameCore::BadgeType badgeType = GameCore::BadgeType::Hidden;

  const std::string& Id() const override { return id; }
  const std::string& Description() const override { return description; }
  GameCore::BadgeType BadgeType() const override { return badgeType; }
  std::int32_t MaxLevel() const override { return static_cast<std::int32_t>(levelData.size()); }
  bool ShouldSplitLevels() const override { return multiBadges; }
  bool HasSynchronization() const override { return !dontSendOnServer; }
  std::vector<std::shared_ptr<GameCore::IBadgeLevelConfiguration>> Levels() const override {
    return {levelData.begin(), levelData.end()};
  }
  std::shared_ptr<GameCore::IGameBadgeConfiguration> AsGameBadge() const override;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, id, description, multiBadges, dontSendOnServer, levelData, badgeType);
  }
};

struct CoreBadgesConfig final : GameCore::IBadgeConfigurationRepository {
  std::vector<std::shared_ptr<BadgeConfigData>> badgesConfig;

  std::vector<std::shared_ptr<GameCore::IBadgeConfiguration>> BadgeConfigurations() const override {
    return {badgesConfig.begin(), badgesConfig.end()};
  }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, badgesConfig); }
};

// Those of players. The groups of modules that a game doesn't have stay empty.
struct UserBadgePackConfig final : Engine::SettingsObject {
  CoreBadgesConfig playerBadgesConfig;
  CoreBadgesConfig eventsBadgesConfig;
  CoreBadgesConfig warehouseBadgesConfig;
  CoreBadgesConfig perksBadgesConfig;
  CoreBadgesConfig buyAbleBadgesConfig;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, playerBadgesConfig, eventsBadgesConfig, warehouseBadgesConfig, perksBadgesConfig,
                  buyAbleBadgesConfig);
  }
};

// Those of clans.
struct ClanBadgePackConfig final : Engine::SettingsObject {
  CoreBadgesConfig clanBadgesConfig;
  CoreBadgesConfig clanEventsBadgesConfig;
  CoreBadgesConfig clanTopBadgesConfig;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, clanBadgesConfig, clanEventsBadgesConfig, clanTopBadgesConfig);
  }
};

// What each level demands, by the badge's id: so the clans' server goes by the same settings as the game. It
// takes them as they are written, since it has no display for which their pictures could be looked up.
using BadgeDemands = std::map<std::string, std::vector<double>>;
BadgeDemands DemandsOf(const Engine::Json& players, const Engine::Json& clans);

}  // namespace Quenvale::Clans
