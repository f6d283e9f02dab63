#include "clans/ui/badges/ClanBadgesController.h"

#include <algorithm>
#include <utility>

#include "clans/modules/badges/ClanBadgesStorage.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanBadgesController> clanBadgesControllerType;

}  // namespace

void ClanBadgesController::OnCreated() {
  FindClanBadges() ? BadgeListsController::OnCreated() : Object().SetActive(false);
}

void ClanBadgesController::SetData(std::shared_ptr<Clan> newClan) {
  clan = std::move(newClan);
  if (FindClanBadges()) UpdateBadges();
}

IBadgesStorage& ClanBadgesController::Storage() const {
  return *FindClanBadges();
}

std::int32_t ClanBadgesController::LevelOf(const GameBadge& badge) const {
  if (!clan) return 0;
  const auto found = std::ranges::find(clan->Badges, badge->Id(), &GameCore::ClanBadge::Id);
  return found == clan->Badges.end() ? 0 : found->Level();
}

}  // namespace Quenvale::Clans
