#include "clans/ui/kit/ClanBlockMarkController.h"

#include "clans/ui/kit/SlidingMark.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanBlockMarkController> clanBlockMarkControllerType;

}  // namespace

void ClanBlockMarkController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, userCanJoinClanMarker, userCanJoinClanMoveMark, playerClanMarker, playerMark,
                movingMarker);
}

void ClanBlockMarkController::SetData(bool newIsUserClan, bool newCanJoinClan, bool canShowUserMark) {
  isUserClan = newIsUserClan;
  canJoinClan = newCanJoinClan;
  UpdateViews();
  if (!canShowUserMark) return;
  MoveCanJoinMark(true, true);
  ShowUserClanMoveMark();
}

void ClanBlockMarkController::UpdateViews() {
  userCanJoinClanMarker->SetActive(canJoinClan);
  if (playerClanMarker) playerClanMarker->SetActive(isUserClan);
  MoveUserClanMark(false, true);
  MoveCanJoinMark(false, true);
}

void ClanBlockMarkController::MoveUserClanMark(bool in, bool atOnce) {
  if (isUserClan && playerMark) SlideMark(*playerMark, in, atOnce);
}

void ClanBlockMarkController::MoveCanJoinMark(bool in, bool atOnce) {
  if (movingMarker && userCanJoinClanMoveMark) SlideMark(*userCanJoinClanMoveMark, in, atOnce);
}

}  // namespace Quenvale::Clans
