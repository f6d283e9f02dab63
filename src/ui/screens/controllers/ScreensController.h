/*
 * Joins the layers, the page catalog and the configuration behind the ICoreScreensSystem
 * interface. Each layer has its own PanelsController in `panelsStorage`; the opening, closing and
 * showing functions all work on `core`, while HasOpenedPanels asks every layer. The constructor
 * creates the core layer, ConnectPanels adds others, and Start hands out the roots.
 */
#pragma once

#include <map>

#include "ui/screens/CoreScreensConfiguration.h"
#include "ui/screens/ICoreScreensSystem.h"

namespace Quenvale::GameCore::Features::Screens::Controllers {

// Holds the layers, and opens panels and pages on the layer of the game core.
class ScreensController final : public ICoreScreensSystem {
 public:
  // Keeps a reference, so the configuration has to outlive this object.
  explicit ScreensController(const CoreScreensConfiguration& configuration);

  // Called when the layers exist. Nothing opens before that.
  void Start(const ScreensFeatureInitOptions& newRoots);

  bool OpenFragment(CoreFragmentKind kind, const Fragments::SharedOptions& options) override;
  bool OpenFragment(PlayerFragmentKind kind, const Fragments::SharedOptions& options) override;
  bool OpenFragment(ClanFragmentKind kind, const Fragments::SharedOptions& options) override;
  bool OpenCustomFragment(const std::string& fragmentKey,
                          std::shared_ptr<const Options::CustomFragmentOptions> options) override;

  bool OpenCouponPanel() override;
  bool OpenDailyLoginPanel() override;
  bool OpenRoulettePanel() override;
  bool OpenRouletteProgressPanel() override;
  bool OpenPVPArenaLeaguesPanel(const Panels::SharedPanelOptions& options) override;
  void OpenRegistration(std::shared_ptr<const Panels::PlayerRegisterPanelOptions> options) override;

  void CloseCurrentFragment() override { core.CloseCurrentFragment(); }
  // Skips the slide out, and also ends a panel that would refuse CloseRequest because it is still
  // sliding in.
  void CloseCurrentPanel() override { core.DestroyCurrentPanel(); }

  void ShowFragments() override { core.ShowRoot(true); }
  void HideFragments() override { core.HideRoot(); }
  Engine::Event<bool>& CorePanelsShowStateChanged() override { return core.OnShowStateChanged; }
  bool HasOpenedPanels() const override;

  void ConnectPlayers(std::function<bool()> newIsRegistered, Engine::Template newRegisterPanel) override;
  void ConnectPanels(ScreenType layer, std::unique_ptr<PanelsController> panels) override;
  Fragments::FragmentCatalog& Catalog() override { return catalog; }
  // Null if no such layer was connected. The map keeps the ownership.
  PanelsController* FindPanels(ScreenType layer) override;

 private:
  void InjectPanels(ScreenType layer);

  const CoreScreensConfiguration& configuration;
  Fragments::FragmentCatalog catalog;
  ScreensFeatureInitOptions roots;
  // Must be declared before `core`: members are initialized in this order, and `core` is bound to
  // an entry of this map.
  std::map<ScreenType, std::unique_ptr<PanelsController>> panelsStorage;
  PanelsController& core;
  // Empty until ConnectPlayers; OpenRegistration cancels until then.
  std::function<bool()> isRegistered;
  Engine::Template registerPanel;
};

}  // namespace Quenvale::GameCore::Features::Screens::Controllers
