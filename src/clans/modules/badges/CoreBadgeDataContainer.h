#pragma once

#include <map>
#include <memory>
#include <string>

#include "core/adapters/IBadgeConfiguration.h"

namespace Quenvale::Clans {

// Pictures and texts of badges, always as designers made them.
class CoreBadgeDataContainer final : public GameCore::IBadgeDataContainer {
 public:
  using Icon = std::shared_ptr<GameCore::CatalogSprite>;

  void AddConfig(const GameCore::IBadgeConfigurationRepository& config) override;

  // A badge without the smaller picture has the next larger one.
  Icon GetLargeIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  Icon GetMediumIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  Icon GetSmallIcon(const std::string& id, std::int32_t level, std::int32_t badgeOffset) const override;
  std::string GetDescriptionKey(const std::string& id) const override;
  // Of what the level counts, as days; empty for plain numbers.
  std::string GetValueUnitKey(const std::string& id, std::int32_t level) const;

 private:
  using Level = std::shared_ptr<GameCore::IBadgeLevelConfiguration>;
  Level FindLevelData(const std::string& id, std::int32_t level) const;

  std::map<std::string, std::shared_ptr<GameCore::IBadgeConfiguration>> badgeConfigs;
};

}  // namespace Quenvale::Clans
