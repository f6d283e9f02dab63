#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "data/Json.h"
#include "libs/catalog/CatalogSprite.h"

// Settings of badges: which ones exist, and what each level demands.
namespace Quenvale::GameCore {

// The icon of a badge at `level` is in Levels()[level + offset].
enum class BadgeOffsetType : std::int32_t { CurrentIcon = -1, NextIcon = 0 };

// One level of a badge, and what it takes to reach it.
class IBadgeLevelConfiguration {
 public:
  virtual ~IBadgeLevelConfiguration() = default;
  // Each icon may be null. Don't load it: load its TransientInstance() instead.
  virtual std::shared_ptr<CatalogSprite> LargeIcon() const = 0;
  virtual std::shared_ptr<CatalogSprite> MediumIcon() const = 0;
  virtual std::shared_ptr<CatalogSprite> SmallIcon() const = 0;
  virtual const std::string& ValueUnitKey() const = 0;
  virtual double UpgradeValue() const = 0;
  virtual std::int32_t Price() const = 0;
  virtual void ApplyJson(const Engine::Json& node) = 0;
};

class IGameBadgeConfiguration {
 public:
  virtual ~IGameBadgeConfiguration() = default;
  virtual const std::string& Id() const = 0;
  virtual bool ShouldSplitLevels() const = 0;
  virtual bool HasSynchronization() const = 0;
  virtual std::int32_t MaxLevel() const = 0;
  virtual GameCore::BadgeType BadgeType() const = 0;
  virtual double GetUpgradeValue(std::int32_t currentLevel) const = 0;  // infinity after the last level
  // Empty after the last level.
  virtual std::optional<std::int32_t> GetPrice(std::int32_t currentLevel) const = 0;
  virtual void AddLevelConfiguration(std::int32_t level, const IBadgeLevelConfiguration& levelData) = 0;
  // Changes or adds levels. The keys are their indexes: {"3": {"upgrade_value": 10, "price": 5}}.
  virtual void FromJson(const Engine::Json& node) = 0;
};

// One badge as it was designed, without changes by the server.
class IBadgeConfiguration {
 public:
  virtual ~IBadgeConfiguration() = default;
  virtual const std::string& Id() const = 0;
  virtual const std::string& Description() const = 0;  // a localisation key
  virtual GameCore::BadgeType BadgeType() const = 0;
  virtual std::int32_t MaxLevel() const = 0;
  virtual bool ShouldSplitLevels() const = 0;
  virtual bool HasSynchronization() const = 0;  // whether new levels are sent to the clan server
  virtual std::vector<std::shared_ptr<IBadgeLevelConfiguration>> Levels() const = 0;
  virtual std::shared_ptr<IGameBadgeConfiguration> AsGameBadge() const = 0;
};

class IBadgeConfigurationRepository {
 public:
  virtual ~IBadgeConfigurationRepository() = default;
  virtual std::vector<std::shared_ptr<IBadgeConfiguration>> BadgeConfigurations() const = 0;
};

// The icons belong to the caller, and are null if the badge or level is unknown.
class IBadgeDataContainer {
 public:
  virtual ~IBadgeDataContainer() = default;
  virtual std::shared_ptr<CatalogSprite> GetLargeIcon(const std::string& id, std::int32_t level,
                                                      std::int32_t badgeOffset) const = 0;
  virtual std::shared_ptr<CatalogSprite> GetMediumIcon(const std::string& id, std::int32_t level,
                                                       std::int32_t badgeOffset) const = 0;
  virtual std::shared_ptr<CatalogSprite> GetSmallIcon(const std::string& id, std::int32_t level,
                                                      std::int32_t badgeOffset) const = 0;
  virtual std::string GetDescriptionKey(const std::string& id) const = 0;
  virtual void AddConfig(const IBadgeConfigurationRepository& config) = 0;
};

}  // namespace Quenvale::GameCore
