#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/adapters/IBadgeConfiguration.h"

namespace Quenvale::Clans {

// A badge whose demands and prices BadgeParams can change. The designers' record stays as it is.
class CoreBadge final : public GameCore::IGameBadgeConfiguration {
 public:
  explicit CoreBadge(const GameCore::IBadgeConfiguration& config);

  const std::string& Id() const override { return id; }
  bool ShouldSplitLevels() const override { return shouldSplitLevels; }
  bool HasSynchronization() const override { return hasSynchronization; }
  std::int32_t MaxLevel() const override { return maxLevel; }
  GameCore::BadgeType BadgeType() const override { return badgeType; }
  double GetUpgradeValue(std::int32_t level) const override;
  std::optional<std::int32_t> GetPrice(std::int32_t level) const override;
  // Replaces the numbers of a level, or adds the next level. Other levels are ignored.
  void AddLevelConfiguration(std::int32_t level, const GameCore::IBadgeLevelConfiguration& config) override;
  // Ignores entries whose key is not a level.
  void FromJson(const Engine::Json& data) override;

 private:
  const GameCore::IBadgeLevelConfiguration* FindLevel(std::int32_t level) const;

  std::vector<std::shared_ptr<GameCore::IBadgeLevelConfiguration>> levels;
  const std::string id;
  const bool shouldSplitLevels;
  const bool hasSynchronization;
  const std::int32_t maxLevel;  // as designed: added levels have no picture
  const GameCore::BadgeType badgeType;
};

}  // namespace Quenvale::Clans
