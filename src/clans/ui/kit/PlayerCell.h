#pragma once

#include <cstdint>
#include <memory>

#include "clans/service/player/IPlayerProfile.h"
#include "clans/ui/kit/PlayerBadgeView.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "events/Event.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A row that stands for a player, in tops and among the members of a clan. The local player's row has a mark
// at its right end, which slides in to draw attention.
class PlayerCell : public Engine::Component, public Engine::PointerClickHandler {
 public:
  using SharedProfile = std::shared_ptr<const GameServer::IPlayerProfile>;

  Engine::Event<Engine::Vector2> Clicked;  // where, in pixels of the screen

  void ShowPlayer(SharedProfile newProfile, std::int64_t place, double score, bool newIsPlayer);
  const SharedProfile& Profile() const { return profile; }

  void ShowPlayerMark() { MovePlayerMark(true, false); }
  void HidePlayerMark(bool force = false) { MovePlayerMark(false, force); }

  void OnPointerClick(const Engine::PointerEvent& event) override { Clicked.Raise(event.position); }
  void Describe(Engine::Fields& field) override;

 private:
  void MovePlayerMark(bool in, bool atOnce);

  Engine::Ref<Engine::Text> nameText;
  Engine::Ref<Engine::Text> placeText;
  Engine::Ref<Engine::Text> scoreText;
  Engine::Ref<GameCore::Views::SpritePackView> scoreImage;
  Engine::Ref<PredefinedIconView> iconView;
  Engine::Ref<PlayerBadgeView> badgeView;
  Engine::Ref<Engine::SceneObject> playerMarkContainer;
  Engine::Ref<Engine::SceneObject> playerMark;
  SharedProfile profile;
  bool isPlayer = false;
};

}  // namespace Quenvale::Clans
