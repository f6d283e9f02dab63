#pragma once

#include <memory>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/badges/BasePageController.h"

namespace Quenvale::Clans {

// The badges of a clan, on its page. It hides in a game whose clans have none.
class ClanBadgesController final : public BadgeListsController {
 public:
  void SetData(std::shared_ptr<Clan> newClan);

 protected:
  void OnCreated() override;
  IBadgesStorage& Storage() const override;
  std::int32_t LevelOf(const GameBadge& badge) const override;

 private:
  std::shared_ptr<Clan> clan;
};

}  // namespace Quenvale::Clans
