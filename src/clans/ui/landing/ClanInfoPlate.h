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

// The player's clan on a wide landing, in place of the tabs; without a clan, buttons to the tops. An upright
// screen can have a smaller plate, for members only.
class ClanInfoPlate final : public Engine::Component {
 public:
  void Validate();
  void UpdateViews(const Clan& clan, const ClanUser& user);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  using Label = Engine::OptionalRef<Engine::Text>;
  using View = Engine::OptionalRef<Engine::SceneObject>;

  void ShowMembership(bool isMember);
  void ShowNewMessages();
  void LoadPlayerTop();
  void LoadClanTop();
  void ShowPlace(const Label& label, std::int64_t place);

  Engine::Ref<Engine::Text> nameText;
  Label scoreText;
  Label placeText;                            // the clan's place among all clans
  Engine::Ref<Engine::Text> playerPlaceText;  // number of members; when upright, also the player's place
  Label playerTopText;                        // the player's place among all players
  Label requestCountText;
  Label chatNewMessagesText;
  Engine::Ref<PlayerClanIconController> iconController;
  Engine::OptionalRef<GameCore::Views::SpritePackView> scoreImage;
  Engine::OptionalRef<ClanRequestController> clanRequestController;
  View placeChangeIcon;  // the clan has risen in the top

  // Only one of each pair is shown.
  View placeView;
  View joinRequestView;
  View chatView;
  View newMessagesView;
  std::vector<Engine::Ref<Engine::SceneObject>> noClanObjects;
  std::vector<Engine::Ref<Engine::SceneObject>> clanObjects;
};

}  // namespace Quenvale::Clans
