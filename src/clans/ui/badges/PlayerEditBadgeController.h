#pragma once

#include <optional>

#include "clans/ui/badges/PlayerBadgeScroller.h"

namespace Quenvale::Clans {

// Lets the player choose, where he changes his profile, which badge he wears. It is there once he has any.
class PlayerEditBadgeController final : public Engine::Component {
 public:
  Engine::Event<> OnBadgeSelected;

  void Initiate(const GameServer::IPlayerProfile& profile);
  // He has chosen another one than he wears, and may.
  bool IsChanged() const;
  void WearSelected() const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scroller, subscriptionPlaceholder); }

 private:
  Engine::Ref<PlayerBadgeScroller> scroller;
  Engine::Ref<Engine::SceneObject> subscriptionPlaceholder;  // tells that it takes Pro
  std::optional<GameCore::FakeBadge> selectedBadge;
};

}  // namespace Quenvale::Clans
