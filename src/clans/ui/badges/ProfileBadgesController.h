#pragma once

#include "clans/ui/badges/PlayerBadgeScroller.h"
#include "ui/fragments/FragmentsSystem.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The badges of a player, on his profile page. The local player gets a button to his badges page.
class ProfileBadgesController final : public Engine::Component {
 public:
  void Inject(const GameCore::Features::Screens::Fragments::FragmentsSystem& system);
  void SetData(const GameServer::IPlayerProfile& profile);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, badgesFragmentButton, badgesFragmentButtonText, scroller, titleText);
  }

 private:
  Engine::Ref<Engine::Button> badgesFragmentButton;
  Engine::Ref<Engine::Text> badgesFragmentButtonText;
  Engine::Ref<PlayerBadgeScroller> scroller;
  Engine::Ref<Engine::Text> titleText;
};

}  // namespace Quenvale::Clans
