#pragma once

#include "clans/service/core/State.h"
#include "core/host/QVGC.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Clans {

// The layer of the clans. Who has not registered yet is asked to first.
class ClanPanelsController final : public GameCore::Features::Screens::Controllers::PanelsController {
 public:
  ClanPanelsController(IState& state, GameCore::Features::Screens::ICoreScreensSystem& screens)
      : state(state), screens(screens) {}

  void Open() override;
  void SwitchRegisterToClans();  // nothing if he has not registered after all
  void SwitchClansToGlobalChat();
  // Only panels of this type stay.
  template <class Panel>
  void CloseAllBesides() {
    const auto opened = OpenedPanels();  // each takes itself off the list
    for (const auto& panel : opened) {
      if (panel && !dynamic_cast<Panel*>(panel.Find())) panel->Close();
    }
  }

 private:
  void ShowLanding();

  IState& state;
  GameCore::Features::Screens::ICoreScreensSystem& screens;
};

// The same for whoever is on that layer.
ClanPanelsController* FindClanPanels();
template <class Panel>
void CloseAllBesides() {
  if (auto* panels = FindClanPanels()) panels->CloseAllBesides<Panel>();
}

// Above the landing.
inline void ShowGlobalChat() {
  if (auto* panels = FindClanPanels()) panels->SwitchClansToGlobalChat();
}

}  // namespace Quenvale::Clans
