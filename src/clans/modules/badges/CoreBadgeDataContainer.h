#pragma once

#include <map>
#include <memory>
#include <string>

#include "core/adapters/IBadgeConfiguration.h"

namespace Quenvale::Clans {

// The pictures and texts of badges, as designers made them.
class CoreBadgeDataContainer final : public GameCore::IBadgeDataContainer {
 public:
  using Icon = std::shared_ptr<GameCore::CatalogSprite>;

  void AddConfig(const GameCore::IBadgeConfigurationRepository& config) override;

  // Without a smaller picture, the next larger one is used. badgeOffset is a BadgeOffsetType.
  Icon GetLargeIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  Icon GetMediumIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  Icon GetSmallIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  std::string GetDescriptionKey(const std::string& id) const override;
  // The key of a text for the level's unit, such as days. Empty for plain numbers.
  std::string GetValueUnitKey(const std::string& id, std::int32_t level) const;

 private:
  using Level = std::shared_ptr<GameCore::IBadgeLevelConfiguration>;
  Level FindLevelData(const std::string& id, std::int32_t level) const;

  std::map<std::string, std::shared_ptr<GameCore::IBadgeConfiguration>> badgeConfigs;
};

}  // namespace Quenvale::Clans
