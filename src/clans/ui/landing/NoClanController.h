#pragma once

#include "clans/ui/ClanPages.h"
#include "clans/ui/kit/NoClanViewsContainer.h"
#include "clans/ui/landing/LandingBaseController.h"

namespace Quenvale::Clans {

class LandingClanPanel;

// The part of the landing for players without a clan, and for those who wait for a clan's answer.
class NoClanController final : public LandingBaseController {
 public:
  void Inject(LandingClanPanel& newPanel, const FragmentsSystem& newSystem);
  // Also switches to the panel for the player's status.
  void Show();
  void Hide() { RunHideTransition(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void SwitchStatusPanels();
  void SetDataToNoClanViews(const NoClanViewsContainer& views);
  void ShowKicker(Engine::Ref<Engine::Text> label);
  void RefreshClanInfoRequest();

  Engine::Ref<Engine::SceneObject> newbiePanel;
  Engine::Ref<Engine::SceneObject> kickedPanel;
  Engine::Ref<Engine::SceneObject> disbandedPanel;
  Engine::Ref<Engine::SceneObject> clanRequestPanel;
  Engine::Ref<NoClanViewsContainer> kickedViews;
  Engine::Ref<NoClanViewsContainer> clanDisbandedViews;
  Engine::Ref<RequestClanViewsContainer> requestClanViews;
  Engine::Ref<Engine::SceneObject> searchButtonsContainer;
  Engine::Ref<Engine::Button> createClanButton;
  Engine::OptionalRef<Engine::Button> findClanButton;
  Engine::Ref<Engine::Button> cancelClanRequestButton;
  Engine::Ref<LandingClanPanel> panel;
  const FragmentsSystem* system = nullptr;
};

}  // namespace Quenvale::Clans
