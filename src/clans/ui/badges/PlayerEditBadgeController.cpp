#include "clans/ui/badges/PlayerEditBadgeController.h"

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PlayerEditBadgeController> playerEditBadgeControllerType;

}  // namespace

void PlayerEditBadgeController::Initiate(const GameServer::IPlayerProfile& profile) {
  const auto* storage = FindPlayerBadges();
  if (storage) scroller->UpdateBadges(profile);
  Object().SetActive(scroller->BadgeCount() > 0);
  subscriptionPlaceholder->SetActive(storage && !storage->CanSetActiveBadge());
  scroller->OnBadgeSelected.Add(*this, [this](const GameCore::FakeBadge& badge) {
    selectedBadge = badge;
    OnBadgeSelected.Raise();
  });
}

bool PlayerEditBadgeController::IsChanged() const {
  const auto* storage = FindPlayerBadges();
  if (!selectedBadge || !storage->CanSetActiveBadge()) return false;
  const GameCore::ActiveBadge active = storage->ActiveBadge();
  return selectedBadge->Id != active.Id || selectedBadge->Level != active.Level;
}

void PlayerEditBadgeController::WearSelected() const {
  if (IsChanged()) FindPlayerBadges()->SetActiveBadge(selectedBadge->Id, selectedBadge->Level);
}

}  // namespace Quenvale::Clans
