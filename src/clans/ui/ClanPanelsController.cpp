#include "clans/ui/ClanPanelsController.h"

#include "clans/ui/global/GlobalChatPanel.h"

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

void ClanPanelsController::SwitchClansToGlobalChat() {
  if (dynamic_cast<GlobalChatPanel*>(CurrentPanel())) return;  // the button was pressed twice
  OpenPanel(Engine::Template("clans/global/GlobalChatPanel"), Mark::None);
}

ClanPanelsController* FindClanPanels() {
  using namespace GameCore::Features::Screens;
  auto& screens = GameCore::QVGC::Features()->GetFeature<ScreensFeature>().CoreScreensSystem();
  return dynamic_cast<ClanPanelsController*>(screens.FindPanels(ScreenType::Clans));
}

}  // namespace Quenvale::Clans
