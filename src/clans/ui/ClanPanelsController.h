#pragma once

#include "clans/service/core/State.h"
#include "core/host/QVGC.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Clans {

// The panels of the clans. Players have to register first.
class ClanPanelsController final : public GameCore::Features::Screens::Controllers::PanelsController {
 public:
  ClanPanelsController(IState& state, GameCore::Features::Screens::ICoreScreensSystem& screens)
      : state(state), screens(screens) {}

  void Open() override;
  void SwitchRegisterToClans();  // does nothing unless the player is registered now
  void SwitchClansToGlobalChat();
  template <class Panel>
  void CloseAllBesides() {
    const auto opened = OpenedPanels();  // a copy, since panels leave the list when they close
    for (const auto& panel : opened) {
      if (panel && !dynamic_cast<Panel*>(panel.Find())) panel->Close();
    }
  }

 private:
  void ShowLanding();

  IState& state;
  GameCore::Features::Screens::ICoreScreensSystem& screens;
};

// Null if the game has no clans.
ClanPanelsController* FindClanPanels();
template <class Panel>
void CloseAllBesides() {
  if (auto* panels = FindClanPanels()) panels->CloseAllBesides<Panel>();
}

inline void ShowGlobalChat() {
  if (auto* panels = FindClanPanels()) panels->SwitchClansToGlobalChat();
}

}  // namespace Quenvale::Clans
