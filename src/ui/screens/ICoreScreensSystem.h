#pragma once

#include <functional>
#include <memory>
#include <string>

#include "ui/screens/controllers/PanelsController.h"

namespace Quenvale::GameCore::Features::Screens {

// Opens the panels and pages of the game core, from anywhere:
//
//   auto* screens = ScreensFeatureExtensions::Screens(*QVGC::Features());
//   if (screens) screens->CoreScreensSystem().OpenFragment(CoreFragmentKind::Settings);
//
// Functions that open something return false if its template or its subsystem is missing. No CoreFragmentKind
// opens while PanelsController::IsShowed() is true.
class ICoreScreensSystem {
 public:
  virtual ~ICoreScreensSystem() = default;

  virtual bool OpenFragment(CoreFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  virtual bool OpenFragment(PlayerFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  virtual bool OpenFragment(ClanFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  // Returns false while IsShowed() is true, unless ReturnIfAlreadyShown is off.
  virtual bool OpenCustomFragment(const std::string& fragmentKey,
                                  std::shared_ptr<const Options::CustomFragmentOptions> options = {}) = 0;

  // Asks the player to register. Calls RegistrationCancelHandler if he has already, or the panel can't open.
  virtual void OpenRegistration(std::shared_ptr<const Panels::PlayerRegisterPanelOptions> options) = 0;

  virtual bool OpenCouponPanel() = 0;
  virtual bool OpenDailyLoginPanel() = 0;
  virtual bool OpenRoulettePanel() = 0;
  virtual bool OpenRouletteProgressPanel() = 0;
  virtual bool OpenPVPArenaLeaguesPanel(const Panels::SharedPanelOptions& options) = 0;

  virtual void CloseCurrentFragment() = 0;
  virtual void CloseCurrentPanel() = 0;  // without an animation

  // Show or hide the layer of the game core, with everything on it.
  virtual void ShowFragments() = 0;
  virtual void HideFragments() = 0;
  virtual Engine::Event<bool>& CorePanelsShowStateChanged() = 0;
  virtual bool HasOpenedPanels() const = 0;  // on any layer

  // Other subsystems add their parts here. This also works before the screens have started.
  virtual void ConnectPlayers(std::function<bool()> isRegistered, Engine::Template registerPanel) = 0;
  virtual void ConnectPanels(ScreenType layer, std::unique_ptr<Controllers::PanelsController> panels) = 0;
  virtual Fragments::FragmentCatalog& Catalog() = 0;  // of all pages, including those with a key
  // Null if no subsystem has connected the layer.
  virtual Controllers::PanelsController* FindPanels(ScreenType layer) = 0;
};

}  // namespace Quenvale::GameCore::Features::Screens
