#include "game/model/offline/OfflineController.h"

#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/Wait.h"
#include "game/model/IGameMediator.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/daily/DailyLoginAlertController.h"
#include "game/screens/shell/TimeToNotice.h"
#include "navigation/router/RouterKeys.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Emberfield::Model {
namespace {

using ::Emberfield::Services::Router::RoutKeys;
using GameCore::Features::Alerts::AlertsFeatureExtensions;
using GameCore::Features::Screens::ScreensFeatureExtensions;

const Engine::ComponentType<OfflineController> offlineControllerType;

bool SeesTheGame() {
  const auto& features = *GameCore::QVGC::Features();
  const auto* alerts = AlertsFeatureExtensions::Alerts(features);
  auto* screens = ScreensFeatureExtensions::Screens(features);
  return !(alerts && alerts->IsHasAnyAlert()) && !(screens && screens->CoreScreensSystem().HasOpenedPanels());
}

// A run after a prestige begins with the relics, where the player can spend his new points. At first they
// take no input: he may still be tapping on enemies.
Engine::Task<> ShowRelicsOfNewRun(IGameMediator& gameMediator) {
  auto& router = gameMediator.RouterService();
  const bool isNewRun =
      gameMediator.StatisticManager().HasPrestiged() && gameMediator.BattleManager().StageNumber() == 1;
  const bool canBuy = gameMediator.RelicsManager().CheckCount(TabType::Relics) > 0;
  if (!isNewRun || !canBuy || router.CurrentKey() != RoutKeys::Main::main) co_return;
  const auto relics = co_await router.GoToAsync(RoutKeys::Relics::main);
  if (!relics) co_return;
  relics->CanvasGroup().SetCatchesInput(false);
  co_await Engine::RealSeconds(UI::kTimeToNotice);
  if (relics) relics->CanvasGroup().SetCatchesInput(true);
}

}  // namespace

void OfflineController::Init() {
  auto& gameMediator =
      *GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<IGameMediator>();
  const auto greet = [this, &gameMediator] {
    if (!greeting.IsRunning()) greeting = Run(Greet(gameMediator));
  };
  gameMediator.OfflineFarmManager().OfflineTicked.Add(*this, greet);
  gameMediator.TowerManager().OnEndPrestigeAnimation.Add(
      *this, [this, &gameMediator] { Run(ShowRelicsOfNewRun(gameMediator)); });
  using GameCore::Features::Chronometer::TimeModule;
  dailyLoginAlertController->Init();
  TimeModule::Ticked().Add(*this, [this, greet](auto&, auto&) {
    if (!greeting.IsRunning() && greetedOn != dailyLoginAlertController->Today()) greet();
  });
  greet();
}

Engine::Task<> OfflineController::Greet(IGameMediator& gameMediator) {
  const auto held = gameMediator.AlertsManager().Hold();
  if (!SeesTheGame()) co_await Engine::Until(SeesTheGame);
  greetedOn = dailyLoginAlertController->Today();
  dailyLoginAlertController->ShowDaily();
  if (!SeesTheGame()) co_await Engine::Until(SeesTheGame);
  dailyLoginAlertController->TakeWhatIsLeft();
  auto& farm = gameMediator.OfflineFarmManager();
  if (farm.UntakenGold() == 0) {
    co_await ShowRelicsOfNewRun(gameMediator);
    co_return;
  }
  const auto panel = co_await gameMediator.RouterService().GoToAsync(RoutKeys::Alerts::offlineFarm);
  co_await Engine::Until([panel] { return !panel || panel->IsDeactive(); });
  farm.Take();
}

void OfflineController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, dailyLoginAlertController);
}

}  // namespace Quenvale::Emberfield::Model
