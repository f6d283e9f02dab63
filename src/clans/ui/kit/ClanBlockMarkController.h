#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// The marks at the right end of a clan's row: for the player's own clan, and for clans that he may join.
// Sliding marks wait behind the right edge.
class ClanBlockMarkController final : public Engine::Component {
 public:
  void SetData(bool newIsUserClan, bool newCanJoinClan, bool canShowUserMark);
  // Updates the fixed marks, and hides the sliding ones at once.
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
  bool movingMarker = false;  // whether userCanJoinClanMoveMark slides
  bool isUserClan = false;
  bool canJoinClan = false;
};

}  // namespace Quenvale::Clans
