#include "clans/modules/badges/CoreBadge.h"

#include <limits>

#include "application/Log.h"
#include "core/adapters/BadgeLevelData.h"
#include "text/Numbers.h"

namespace Quenvale::Clans {

using GameCore::BadgeLevelConfiguration;
using GameCore::BadgeLevelData;
using GameCore::IBadgeLevelConfiguration;

CoreBadge::CoreBadge(const GameCore::IBadgeConfiguration& config)
    : levels(config.Levels()),
      id(config.Id()),
      shouldSplitLevels(config.ShouldSplitLevels()),
      hasSynchronization(config.HasSynchronization()),
      maxLevel(config.MaxLevel()),
      badgeType(config.BadgeType()) {}

const IBadgeLevelConfiguration* CoreBadge::FindLevel(std::int32_t level) const {
  const bool exists = level >= 0 && static_cast<std::size_t>(level) < levels.size();
  return exists ? levels[static_cast<std::size_t>(level)].get() : nullptr;
}

double CoreBadge::GetUpgradeValue(std::int32_t level) const {
  const auto* found = FindLevel(level);
  return found ? found->UpgradeValue() : std::numeric_limits<double>::infinity();
}

std::optional<std::int32_t> CoreBadge::GetPrice(std::int32_t level) const {
  const auto* found = FindLevel(level);
  return found ? std::optional(found->Price()) : std::nullopt;
}

void CoreBadge::AddLevelConfiguration(std::int32_t level, const IBadgeLevelConfiguration& config) {
  const auto place = static_cast<std::size_t>(level);
  if (const auto* old = FindLevel(level)) {
    levels[place] = std::make_shared<BadgeLevelConfiguration>(*old, config.UpgradeValue(), config.Price());
  } else if (level >= 0 && place == levels.size()) {
    levels.push_back(std::make_shared<BadgeLevelData>(config));
  } else {
    Engine::Log::Warning("Badges", id + " can't have a level " + std::to_string(level));
  }
}

void CoreBadge::FromJson(const Engine::Json& data) {
  for (const auto& [key, record] : data.Members()) {
    AddLevelConfiguration(Engine::ParseInt(key).value_or(-1), BadgeLevelData(record));
  }
}

}  // namespace Quenvale::Clans
