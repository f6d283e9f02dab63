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

// The badges that there are, and who has which: those of the player, or those of his clan. Pages need no more
// than this.
class IBadgesStorage : public ClanModule {
 public:
  using GameBadge = std::shared_ptr<GameCore::IGameBadgeConfiguration>;
  using Icon = std::shared_ptr<GameCore::CatalogSprite>;

  Engine::Event<> OnBadgesUpdate;
  virtual void UpdateBadges() = 0;

  // In the order of the pages; none before there is a game.
  const std::vector<GameBadge>& GameBadges() const { return gameBadges; }
  GameBadge FindGameBadgeById(const std::string& id) const;                        // or none
  virtual const GameCore::IBadge* FindBadgeById(const std::string& id) const = 0;  // null if nobody has it
  const CoreBadgeDataContainer& BadgeDataContainer() const { return container; }

  // Only who has Pro shows a badge beside his name.
  bool CanSetActiveBadge() const;

  // What the level demands, in words. Empty if there is no such badge.
  std::string GetLocalizedDescription(const std::string& id, std::int32_t levelOffset,
                                      std::int32_t badgeLevel) const;
  // Opens the alert that tells of a badge.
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
