#pragma once

#include "clans/ui/kit/PlayerClanIconController.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "clans/ui/kit/PullToRefresh.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// What the landing shows to a player who was removed from his clan, or whose clan was disbanded.
class NoClanViewsContainer final : public Engine::Component {
 public:
  Engine::OptionalRef<Engine::Text> playerName;
  Engine::OptionalRef<Engine::Text> kickerName;
  Engine::OptionalRef<Engine::Text> clanName;
  Engine::Ref<PredefinedIconView> clanIcon;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, playerName, kickerName, clanName, clanIcon);
  }
};

// What the landing shows to a player who waits for a clan to answer his request.
class RequestClanViewsContainer final : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> clanName;
  Engine::Ref<PlayerClanIconController> clanIcon;
  Engine::Ref<PullToRefresh> pullToRefresh;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, clanName, clanIcon, pullToRefresh); }
};

}  // namespace Quenvale::Clans
