#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "data/Json.h"
#include "libs/catalog/CatalogSprite.h"

// The badges that there are, and the demands of their levels.
namespace Quenvale::GameCore {

// Added to a badge's level it gives the entry with the wanted look.
enum class BadgeOffsetType : std::int32_t { CurrentIcon = -1, NextIcon = 0 };

// The step to one level of a badge.
class IBadgeLevelConfiguration {
 public:
  virtual ~IBadgeLevelConfiguration() = default;
  // References that stay unloaded; users take a transient instance. There may be none.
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
  virtual double GetUpgradeValue(std::int32_t currentLevel) const = 0;  // past the last: infinity
  virtual std::optional<std::int32_t> GetPrice(std::int32_t currentLevel) const = 0;  // past the last: none
  virtual void AddLevelConfiguration(std::int32_t level, const IBadgeLevelConfiguration& levelData) = 0;
  // An object with the levels' numbers as keys, {"3": {"upgrade_value": 10, "price": 5}}.
  virtual void FromJson(const Engine::Json& node) = 0;
};

// One badge as it was designed.
class IBadgeConfiguration {
 public:
  virtual ~IBadgeConfiguration() = default;
  virtual const std::string& Id() const = 0;
  virtual const std::string& Description() const = 0;  // a localisation key
  virtual GameCore::BadgeType BadgeType() const = 0;
  virtual std::int32_t MaxLevel() const = 0;
  virtual bool ShouldSplitLevels() const = 0;
  virtual bool HasSynchronization() const = 0;  // the server knows the progress too
  virtual std::vector<std::shared_ptr<IBadgeLevelConfiguration>> Levels() const = 0;
  virtual std::shared_ptr<IGameBadgeConfiguration> AsGameBadge() const = 0;
};

class IBadgeConfigurationRepository {
 public:
  virtual ~IBadgeConfigurationRepository() = default;
  virtual std::vector<std::shared_ptr<IBadgeConfiguration>> BadgeConfigurations() const = 0;
};

// Finds the looks of badges. Each icon belongs to the caller; null if badge or level are unknown.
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
