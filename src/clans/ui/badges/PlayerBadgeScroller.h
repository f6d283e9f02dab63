#pragma once

#include <memory>

#include "clans/service/player/IPlayerProfile.h"
#include "events/Event.h"
#include "libs/lists/InfiniteControllers.h"
#include "scene/Component.h"
#include "ui/widgets/ScrollPaginator.h"

namespace Quenvale::Clans {

class PlayerBadgeCollectionAdapter;

// A strip with all badges of a player, which moves on by whole badges. Those at its front are in focus.
class PlayerBadgeScroller final : public Engine::Component {
 public:
  // The player has moved the strip to this badge.
  Engine::Event<const GameCore::FakeBadge&> OnBadgeSelected;

  // Starts at the first badge, or at the worn one if `startsAtActive` is set.
  void UpdateBadges(const GameServer::IPlayerProfile& profile);
  int BadgeCount() const;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Focus(int index) const;

  Engine::Ref<GameCore::HorizontalInfiniteController> infiniteController;
  Engine::Ref<GameCore::Views::ScrollPaginator> paginator;
  int focusedItemCount = 6;
  float focusedItemOpacity = 1;
  float unfocusedItemOpacity = 0.5f;
  bool startsAtActive = false;
  std::shared_ptr<PlayerBadgeCollectionAdapter> adapter;  // null until UpdateBadges is called
};

}  // namespace Quenvale::Clans
