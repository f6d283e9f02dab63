#include "clans/ui/kit/ClanBlockMarkController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanBlockMarkController> clanBlockMarkControllerType;

constexpr float kBlockMarkSlideTime = 0.2f;

void Slide(Engine::SceneObject& mark, bool in, bool atOnce) {
  const Engine::Vector2 place{in ? 0 : mark.Rect().Size().x, 0};
  Engine::StopMotions(mark);
  if (atOnce) return mark.Rect().SetAnchoredPosition(place);
  Engine::Animate(mark)
      .InRealTime()
      .MoveAnchored(mark, place, kBlockMarkSlideTime)
      .With(in ? Engine::Ease::OutQuad : Engine::Ease::InQuad);
}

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
  if (isUserClan && playerMark) Slide(*playerMark, in, atOnce);
}

void ClanBlockMarkController::MoveCanJoinMark(bool in, bool atOnce) {
  if (movingMarker && userCanJoinClanMoveMark) Slide(*userCanJoinClanMoveMark, in, atOnce);
}

}  // namespace Quenvale::Clans
