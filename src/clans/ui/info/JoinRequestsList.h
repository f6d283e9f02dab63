#pragma once

#include <vector>

#include "clans/service/members/ClanUser.h"
#include "clans/ui/ClanPages.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// The players who ask to join the player's clan, each in a row with buttons to accept or decline him. An
// answered row shows the result until the list is loaded again.
class JoinRequestsList final : public Engine::Component {
 public:
  // Calls `onSuccess` once the requests are shown.
  void Load(const FragmentsSystem& system, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Accepting or declining a player has failed, although there is a connection. The list is empty until Load
  // is called.
  Engine::Event<> OnRefused;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cellTemplate, cellsRoot); }

 private:
  void ShowUsers(const ClanUserList& users, const FragmentsSystem& system);

  Engine::Template cellTemplate;
  Engine::Ref<Engine::SceneObject> cellsRoot;
  std::vector<Engine::Ref<Engine::SceneObject>> cells;
};

}  // namespace Quenvale::Clans
