#include "clans/ui/ClanPanelsController.h"

namespace Quenvale::Clans {

void ClanPanelsController::Open() {
  if (state.Registered()) return ShowLanding();
  const auto options = std::make_shared<GameCore::Features::Screens::Panels::PlayerRegisterPanelOptions>();
  options->RegistrationSuccessHandler = [this] { SwitchRegisterToClans(); };
  screens.OpenRegistration(options);
}

void ClanPanelsController::SwitchRegisterToClans() {
  if (state.Registered()) ShowLanding();
}

void ClanPanelsController::ShowLanding() {
  ShowRoot(true);
  if (!IsShowed()) OpenPanel(Engine::Template("clans/LandingPanel"), Mark::Showed);
}

}  // namespace Quenvale::Clans
