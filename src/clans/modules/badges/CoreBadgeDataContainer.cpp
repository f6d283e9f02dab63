#include "clans/modules/badges/CoreBadgeDataContainer.h"

#include <algorithm>
#include <stdexcept>

namespace Quenvale::Clans {
namespace {

using GameCore::CatalogSprite;

std::shared_ptr<CatalogSprite> InstanceOf(const std::shared_ptr<CatalogSprite>& icon) {
  return icon ? icon->TransientInstance() : nullptr;
}

}  // namespace

void CoreBadgeDataContainer::AddConfig(const GameCore::IBadgeConfigurationRepository& config) {
  for (const auto& badge : config.BadgeConfigurations()) {
    if (!badgeConfigs.emplace(badge->Id(), badge).second) {
      throw std::runtime_error("There are two badges with the id " + badge->Id());
    }
  }
}

// A badge that the player doesn't have yet has a negative level here, and looks like level 1.
CoreBadgeDataContainer::Level CoreBadgeDataContainer::FindLevelData(const std::string& id,
                                                                    std::int32_t level) const {
  const auto found = badgeConfigs.find(id);
  if (found == badgeConfigs.end()) return nullptr;
  const auto levels = found->second->Levels();
  const auto index = static_cast<std::size_t>(std::max(level, 0));
  return index < levels.size() ? levels[index] : nullptr;
}

CoreBadgeDataContainer::Icon CoreBadgeDataContainer::GetLargeIcon(const std::string& id, std::int32_t level,
                                                                  std::int32_t badgeOffset) const {
  const Level data = FindLevelData(id, level + badgeOffset);
  return data ? InstanceOf(data->LargeIcon()) : nullptr;
}

CoreBadgeDataContainer::Icon CoreBadgeDataContainer::GetMediumIcon(const std::string& id, std::int32_t level,
                                                                   std::int32_t badgeOffset) const {
  const Level data = FindLevelData(id, level + badgeOffset);
  const Icon icon = data ? InstanceOf(data->MediumIcon()) : nullptr;
  return icon ? icon : GetLargeIcon(id, level, badgeOffset);
}

CoreBadgeDataContainer::Icon CoreBadgeDataContainer::GetSmallIcon(const std::string& id, std::int32_t level,
                                                                  std::int32_t badgeOffset) const {
  const Level data = FindLevelData(id, level + badgeOffset);
  const Icon icon = data ? InstanceOf(data->SmallIcon()) : nullptr;
  return icon ? icon : GetMediumIcon(id, level, badgeOffset);
}

std::string CoreBadgeDataContainer::GetDescriptionKey(const std::string& id) const {
  const auto found = badgeConfigs.find(id);
  return found == badgeConfigs.end() ? "" : found->second->Description();
}

std::string CoreBadgeDataContainer::GetValueUnitKey(const std::string& id, std::int32_t level) const {
  const Level data = FindLevelData(id, level);
  return data ? data->ValueUnitKey() : "";
}

}  // namespace Quenvale::Clans
