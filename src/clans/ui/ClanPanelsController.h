#pragma once

#include "clans/service/core/State.h"
#include "ui/screens/ICoreScreensSystem.h"

namespace Quenvale::Clans {

// The layer of the clans. Who has not registered yet is asked to first.
class ClanPanelsController final : public GameCore::Features::Screens::Controllers::PanelsController {
 public:
  ClanPanelsController(IState& state, GameCore::Features::Screens::ICoreScreensSystem& screens)
      : state(state), screens(screens) {}

  void Open() override;
  void SwitchRegisterToClans();  // nothing if he has not registered after all

 private:
  void ShowLanding();

  IState& state;
  GameCore::Features::Screens::ICoreScreensSystem& screens;
};

}  // namespace Quenvale::Clans
