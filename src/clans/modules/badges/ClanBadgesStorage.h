#pragma once

#include <map>
#include <string>
#include <vector>

#include "clans/modules/badges/IBadgesStorage.h"

namespace Quenvale::Clans {

// The badges of the player's clan, which the clans' server awards. Each new level is announced once, when he
// next looks at the clans. What his clan had before he came is no news.
class ClanBadgesStorage final : public IBadgesStorage {
 public:
  explicit ClanBadgesStorage(ClanCore& core) : IBadgesStorage(core) {}

  const std::vector<GameCore::ClanBadge>& BadgeList() const;  // empty if he is in no clan
  const GameCore::IBadge* FindBadgeById(const std::string& id) const override;
  // Announces what is new, if he looks.
  void UpdateBadges() override;

  std::string SaveKey() const override { return "clnbdgs"; }
  void OnGameConnected() override;
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

 private:
  // What he has seen of which clan.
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

// Those of the running program. Null in a game whose clans have no badges.
ClanBadgesStorage* FindClanBadges();

}  // namespace Quenvale::Clans
