#pragma once

#include <memory>
#include <string>
#include <vector>

#include "clans/modules/badges/CoreBadgeDataContainer.h"
#include "clans/service/core/ClanCore.h"
#include "events/Event.h"

namespace Quenvale::GameCore::Features::Alerts {
struct BadgeAlert;
}

namespace Quenvale::Clans {

// All badges for players (PlayerBadgesStorage) or clans (ClanBadgesStorage), and the levels reached so far.
class IBadgesStorage : public ClanModule {
 public:
  using GameBadge = std::shared_ptr<GameCore::IGameBadgeConfiguration>;
  using Icon = std::shared_ptr<GameCore::CatalogSprite>;

  Engine::Event<> OnBadgesUpdate;
  virtual void UpdateBadges() = 0;

  // In the order of the pages. Empty until the game is connected.
  const std::vector<GameBadge>& GameBadges() const { return gameBadges; }
  GameBadge FindGameBadgeById(const std::string& id) const;  // null if it doesn't exist
  // May be null below level 1.
  virtual const GameCore::IBadge* FindBadgeById(const std::string& id) const = 0;
  const CoreBadgeDataContainer& BadgeDataContainer() const { return container; }

  // Only subscribers can show a badge beside their name.
  bool CanSetActiveBadge() const;

  // What a level demands, in words. Empty if there is no such badge. levelOffset is a BadgeOffsetType.
  std::string GetLocalizedDescription(const std::string& id, std::int32_t levelOffset,
                                      std::int32_t badgeLevel) const;
  void ShowBadge(const std::string& id, std::int32_t level, bool isNew = false) const;

  Engine::Lifetime lifetime;

 protected:
  explicit IBadgesStorage(ClanCore& core) : core(core) {}

  void AddBadges(const GameCore::IBadgeConfigurationRepository& config);
  virtual std::shared_ptr<GameCore::Features::Alerts::BadgeAlert> CreateAlert(Icon icon,
                                                                              std::string description,
                                                                              bool isNew) const = 0;

  ClanCore& core;

 private:
  std::vector<GameBadge> gameBadges;
  CoreBadgeDataContainer container;
};

}  // namespace Quenvale::Clans
