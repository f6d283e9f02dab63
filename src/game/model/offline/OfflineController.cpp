#include "game/model/offline/OfflineController.h"

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/model/IGameMediator.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/screens/daily/DailyLoginAlertController.h"
#include "navigation/router/RouterKeys.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<OfflineController> type;

}  // namespace

void OfflineController::Init() {
  auto& gameMediator =
      *GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<IGameMediator>();
  dailyLoginAlertController->ShowDaily();
  gameMediator.OfflineFarmManager().OfflineTicked.Add(
      *this, [this, &gameMediator] { ShowFarmedGold(gameMediator); });
  ShowFarmedGold(gameMediator);
}

void OfflineController::ShowFarmedGold(IGameMediator& gameMediator) {
  using ::Emberfield::Services::Router::RoutKeys;
  if (gameMediator.OfflineFarmManager().FarmedGold() == 0) return;
  gameMediator.RouterService().GoTo(RoutKeys::Alerts::offlineFarm);
}

void OfflineController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, dailyLoginAlertController);
}

}  // namespace Quenvale::Emberfield::Model
