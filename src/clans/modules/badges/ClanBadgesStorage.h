#pragma once

#include <map>
#include <string>
#include <vector>

#include "clans/modules/badges/IBadgesStorage.h"

namespace Quenvale::Clans {

// The badges of the player's clan, which the clan server awards. New levels are announced once, when the
// player next opens the clan's screens, but not those from before he joined.
class ClanBadgesStorage final : public IBadgesStorage {
 public:
  explicit ClanBadgesStorage(ClanCore& core) : IBadgesStorage(core) {}

  const std::vector<GameCore::ClanBadge>& BadgeList() const;  // empty if the player is in no clan
  const GameCore::IBadge* FindBadgeById(const std::string& id) const override;
  // Announces new levels if the clan's screens are open.
  void UpdateBadges() override;

  std::string SaveKey() const override { return "clnbdgs"; }
  void OnGameConnected() override;
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

 private:
  // The levels that the player has seen, and of which clan.
  struct State {
    std::string clanId;
    std::map<std::string, std::int32_t> levels;

    void Describe(Engine::Fields& field);
  };

  std::vector<GameCore::ClanBadge> SaveNewBadges();
  std::shared_ptr<GameCore::Features::Alerts::BadgeAlert> CreateAlert(Icon icon, std::string description,
                                                                      bool isNew) const override;

  State state;
};

// Null if the clans of this game have no badges.
ClanBadgesStorage* FindClanBadges();

}  // namespace Quenvale::Clans
