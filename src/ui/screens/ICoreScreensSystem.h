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
// Each operation that opens something says whether it did. It does not if the template or the subsystem for
// it is missing. Pages of the game core don't open either while one of them, or a panel, is there already.
class ICoreScreensSystem {
 public:
  virtual ~ICoreScreensSystem() = default;

  virtual bool OpenFragment(CoreFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  virtual bool OpenFragment(PlayerFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  virtual bool OpenFragment(ClanFragmentKind kind, const Fragments::SharedOptions& options = {}) = 0;
  // Options that say so open it over others too.
  virtual bool OpenCustomFragment(const std::string& fragmentKey,
                                  std::shared_ptr<const Options::CustomFragmentOptions> options = {}) = 0;

  // Asks the player to register, unless he has. If nothing opens, that counts as if he had cancelled it.
  virtual void OpenRegistration(std::shared_ptr<const Panels::PlayerRegisterPanelOptions> options) = 0;

  virtual bool OpenCouponPanel() = 0;
  virtual bool OpenDailyLoginPanel() = 0;
  virtual bool OpenRoulettePanel() = 0;
  virtual bool OpenRouletteProgressPanel() = 0;
  virtual bool OpenPVPArenaLeaguesPanel(const Panels::SharedPanelOptions& options) = 0;

  virtual void CloseCurrentFragment() = 0;
  virtual void CloseCurrentPanel() = 0;  // at once

  // The layer of the game core, with whatever lies on it.
  virtual void ShowFragments() = 0;
  virtual void HideFragments() = 0;
  virtual Engine::Event<bool>& CorePanelsShowStateChanged() = 0;
  virtual bool HasOpenedPanels() const = 0;  // on any layer

  // The parts of other subsystems; these calls work before the screens have started too.
  virtual void ConnectPlayers(std::function<bool()> isRegistered, Engine::Template registerPanel) = 0;
  virtual void ConnectPanels(ScreenType layer, std::unique_ptr<Controllers::PanelsController> panels) = 0;
  virtual Fragments::FragmentCatalog& Catalog() = 0;  // of pages, also those with a key
  // For operations that take their types, like OpenPlayerInfo(screens, playerId): these end on OpenFragment
  // or OpenPanel of a layer. Null if nobody has connected the layer.
  virtual Controllers::PanelsController* FindPanels(ScreenType layer) = 0;
};

}  // namespace Quenvale::GameCore::Features::Screens
