#pragma once

#include <vector>

#include "clans/service/members/ClanUser.h"
#include "clans/ui/ClanPages.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// All who ask to join the player's clan, each in a row in which they are answered. A row stays with what has
// become of the request until the list is loaded again.
class JoinRequestsList final : public Engine::Component {
 public:
  // Loads them, and their profiles. Succeeds when they are shown.
  void Load(const FragmentsSystem& system, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  Engine::Event<> OnRefused;  // a row was out of date: the list is empty until it is loaded again

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cellTemplate, cellsRoot); }

 private:
  void ShowUsers(const ClanUserList& users, const FragmentsSystem& system);

  Engine::Template cellTemplate;
  Engine::Ref<Engine::SceneObject> cellsRoot;
  std::vector<Engine::Ref<Engine::SceneObject>> cells;
};

}  // namespace Quenvale::Clans
