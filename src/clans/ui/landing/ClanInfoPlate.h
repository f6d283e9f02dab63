#pragma once

#include <vector>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/kit/PlayerClanIconController.h"
#include "clans/ui/landing/ClanRequestController.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The player's clan at the edge of a landing in a wide window, where others have their tabs. Who is no member
// finds other buttons there.
class ClanInfoPlate final : public Engine::Component {
 public:
  void Validate();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void UpdateViews(const Clan& clan, const ClanUser& user);
  void ShowNewMessages();
  void LoadPlaces();
  void ShowPlace(const Engine::Ref<Engine::Text>& label, std::int64_t place);

  Engine::Ref<Engine::Text> nameText;
  Engine::OptionalRef<Engine::Text> scoreText;
  Engine::Ref<Engine::Text> placeText;        // of the clan, in the top
  Engine::Ref<Engine::Text> playerPlaceText;  // how many members there are
  Engine::Ref<Engine::Text> playerTopText;    // the player's place among all players
  Engine::Ref<Engine::Text> requestCountText;
  Engine::Ref<Engine::Text> chatNewMessagesText;
  Engine::Ref<PlayerClanIconController> iconController;
  Engine::OptionalRef<GameCore::Views::SpritePackView> scoreImage;
  Engine::OptionalRef<ClanRequestController> clanRequestController;
  Engine::OptionalRef<Engine::SceneObject> placeChangeIcon;  // the clan has risen in the top

  // Of each two, one is shown.
  Engine::Ref<Engine::SceneObject> placeView;
  Engine::Ref<Engine::SceneObject> joinRequestView;
  Engine::Ref<Engine::SceneObject> chatView;
  Engine::Ref<Engine::SceneObject> newMessagesView;
  std::vector<Engine::Ref<Engine::SceneObject>> noClanObjects;
  std::vector<Engine::Ref<Engine::SceneObject>> clanObjects;
};

}  // namespace Quenvale::Clans
