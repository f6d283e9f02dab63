#pragma once

#include <optional>

#include "clans/ui/badges/PlayerBadgeScroller.h"

namespace Quenvale::Clans {

// Lets the player who edits his profile choose which badge he wears. Hidden if he has none.
class PlayerEditBadgeController final : public Engine::Component {
 public:
  Engine::Event<> OnBadgeSelected;

  void Initiate(const GameServer::IPlayerProfile& profile);
  // Whether the player has chosen another badge, and may wear it.
  bool IsChanged() const;
  void WearSelected() const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scroller, subscriptionPlaceholder); }

 private:
  Engine::Ref<PlayerBadgeScroller> scroller;
  Engine::Ref<Engine::SceneObject> subscriptionPlaceholder;  // says that wearing a badge takes Pro
  std::optional<GameCore::FakeBadge> selectedBadge;
};

}  // namespace Quenvale::Clans
