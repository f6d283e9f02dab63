#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/adapters/BadgeLevelData.h"
#include "core/adapters/IBadgeConfiguration.h"
#include "data/Settings.h"

// The badges as designers describe them in the settings. The first entry of levelData is level 1.
namespace Quenvale::Clans {

struct BadgeConfigData final : GameCore::IBadgeConfiguration {
  std::string id;
  std::string description;        // the key of a text, in which "{0}" is what the level demands
  bool multiBadges = false;       // pages show each level as a badge of its own
  bool dontSendOnServer = false;  // clan mates don't hear of new levels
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

// The list of a module that the game doesn't have is ignored.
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

struct ClanBadgePackConfig final : Engine::SettingsObject {
  CoreBadgesConfig clanBadgesConfig;
  CoreBadgesConfig clanEventsBadgesConfig;
  CoreBadgesConfig clanTopBadgesConfig;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, clanBadgesConfig, clanEventsBadgesConfig, clanTopBadgesConfig);
  }
};

// For the clan server: the upgradeValue of each level, by the badge's id. It reads the settings as JSON,
// since it can't load their pictures.
using BadgeDemands = std::map<std::string, std::vector<double>>;
BadgeDemands DemandsOf(const Engine::Json& players, const Engine::Json& clans);

}  // namespace Quenvale::Clans
