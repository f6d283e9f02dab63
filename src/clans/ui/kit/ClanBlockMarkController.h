#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// The marks on the right of a clan's row: that it is the player's own, or that he may join it. Those that
// slide rest behind the right edge.
class ClanBlockMarkController final : public Engine::Component {
 public:
  void SetData(bool newIsUserClan, bool newCanJoinClan, bool canShowUserMark);
  // Puts the sliding marks out at once.
  void UpdateViews();

  void ShowUserClanMoveMark() { MoveUserClanMark(true); }
  void HideUserClanMoveMark() { MoveUserClanMark(false); }
  void ShowUserCanJoinClanMark() { MoveCanJoinMark(true); }
  void HideUserCanJoinClanMark() { MoveCanJoinMark(false); }

  void Describe(Engine::Fields& field) override;

 private:
  void MoveUserClanMark(bool in, bool atOnce = false);
  void MoveCanJoinMark(bool in, bool atOnce = false);

  Engine::Ref<Engine::SceneObject> userCanJoinClanMarker;
  Engine::OptionalRef<Engine::SceneObject> userCanJoinClanMoveMark;
  Engine::OptionalRef<Engine::SceneObject> playerClanMarker;
  Engine::OptionalRef<Engine::SceneObject> playerMark;
  bool movingMarker = false;  // the mark of a clan that he may join slides too
  bool isUserClan = false;
  bool canJoinClan = false;
};

}  // namespace Quenvale::Clans
