#include "game/screens/store/StoreItemTimerController.h"

#include "game/model/IGameMediator.h"
#include "game/model/store/StoreItemManager.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<StoreItemTimerController> storeItemTimerControllerType;

}  // namespace

void StoreItemTimerController::Init() {
  Model::StoreItemManager& wait = TheGame().StoreItemManager();
  wait.OnTimer.Add(*this, &StoreItemTimerController::TurnOnTimer);
  wait.OnTimerView.Add(*this, [this](std::int64_t seconds) { timerView->UpdateView(seconds); });
  TurnOnTimer(wait.IsActivated());
}

void StoreItemTimerController::TurnOnTimer(bool isOn) {
  image->Object().SetActive(isOn);
  shadow->Object().SetActive(isOn);
  if (isOn) timerView->UpdateView(TheGame().StoreItemManager().RemainTime());
}

}  // namespace Quenvale::Emberfield::UI::Store
