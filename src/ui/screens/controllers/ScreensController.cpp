/*
 * Routes each request to open something to the `core` layer and picks the template, the options
 * and the mark for it. Pages are looked up in `catalog`, panels in the configuration. Other layers
 * are only stored here and given their roots; their owners open panels on them through FindPanels.
 * A request that can't be met returns false, except for OpenRegistration, which answers through
 * the cancel handler.
 */
#include "ui/screens/controllers/ScreensController.h"

#include <algorithm>

#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::Screens::Controllers {

using Mark = PanelsController::Mark;

ScreensController::ScreensController(const CoreScreensConfiguration& configuration)
    : configuration(configuration),
      catalog(configuration.coreFragments, configuration.externalFragments),
      core(*(panelsStorage[ScreenType::Core] = std::make_unique<PanelsController>())) {}

void ScreensController::Start(const ScreensFeatureInitOptions& newRoots) {
  roots = newRoots;
  // Layers connected before this call were injected with empty roots, and get the real ones now.
  for (const auto& [layer, panels] : panelsStorage) InjectPanels(layer);
}

void ScreensController::ConnectPanels(ScreenType layer, std::unique_ptr<PanelsController> panels) {
  // Replaces and destroys a controller already stored for the layer. Don't pass ScreenType::Core,
  // since `core` would then refer to a destroyed object.
  panelsStorage[layer] = std::move(panels);
  InjectPanels(layer);
}

void ScreensController::InjectPanels(ScreenType layer) {
  const PanelRootData& root = layer == ScreenType::Core    ? roots.CoreRootData
                              : layer == ScreenType::Clans ? roots.ClansRootData
                                                           : roots.GameRootData;
  // The layer has to be in the map already, as `at` throws otherwise.
  panelsStorage.at(layer)->Inject(root, catalog, configuration.corePanels.fragmentsPanel);
}

PanelsController* ScreensController::FindPanels(ScreenType layer) {
  const auto found = panelsStorage.find(layer);
  return found != panelsStorage.end() ? found->second.get() : nullptr;
}

bool ScreensController::HasOpenedPanels() const {
  return std::ranges::any_of(panelsStorage,
                             [](const auto& entry) { return entry.second->CurrentPanel() != nullptr; });
}

bool ScreensController::OpenFragment(CoreFragmentKind kind, const Fragments::SharedOptions& options) {
  // Gives way to anything marked as showed: while a daily login panel is open, this returns false
  // without searching the catalog. The overload for players' pages has no such check and opens
  // over it.
  return !core.IsShowed() && core.OpenFragment(catalog.Find(kind, options), Mark::Showed, options);
}

bool ScreensController::OpenFragment(PlayerFragmentKind kind, const Fragments::SharedOptions& options) {
  return core.OpenFragment(catalog.Find(kind, options), Mark::Showed, options);
}

bool ScreensController::OpenFragment(ClanFragmentKind kind, const Fragments::SharedOptions& options) {
  // Without the mark, a clan page alone doesn't keep core pages from opening.
  return core.OpenFragment(catalog.Find(kind, options), Mark::None, options);
}

bool ScreensController::OpenCustomFragment(const std::string& fragmentKey,
                                           std::shared_ptr<const Options::CustomFragmentOptions> options) {
  // Replaced by defaults, because the next line reads the options.
  if (!options) options = std::make_shared<Options::CustomFragmentOptions>();
  if (options->ReturnIfAlreadyShown && core.IsShowed()) return false;
  return core.OpenFragment(catalog.Find(fragmentKey, options), Mark::Showed, options);
}

bool ScreensController::OpenCouponPanel() {
  return core.OpenPanel(configuration.corePanels.couponPanel, Mark::None);
}

bool ScreensController::OpenDailyLoginPanel() {
  return core.OpenPanel(configuration.corePanels.dailyLoginPanel, Mark::Showed);
}

bool ScreensController::OpenRoulettePanel() {
  return core.OpenPanel(configuration.corePanels.roulettePanel, Mark::Showed);
}

bool ScreensController::OpenRouletteProgressPanel() {
  return core.OpenPanel(configuration.corePanels.rouletteProgressPanel, Mark::Showed);
}

bool ScreensController::OpenPVPArenaLeaguesPanel(const Panels::SharedPanelOptions& options) {
  return core.OpenPanel(configuration.corePanels.pvpArenaLeaguesPanel, Mark::None, options);
}

void ScreensController::ConnectPlayers(std::function<bool()> newIsRegistered,
                                       Engine::Template newRegisterPanel) {
  isRegistered = std::move(newIsRegistered);
  registerPanel = std::move(newRegisterPanel);
}

void ScreensController::OpenRegistration(std::shared_ptr<const Panels::PlayerRegisterPanelOptions> options) {
  // Before ConnectPlayers the function is empty, which counts as unable to register. The order of
  // the test matters, since calling an empty std::function throws.
  const bool canRegister = isRegistered && !isRegistered();
  if (canRegister && core.OpenPanel(registerPanel, Mark::None, options)) return;
  // Reached if the player is registered already or the panel didn't open, so the caller still gets
  // an answer.
  if (options) DelegateUtils::SafeInvoke(options->RegistrationCancelHandler);
}

}  // namespace Quenvale::GameCore::Features::Screens::Controllers
