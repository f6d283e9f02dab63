#include "game/screens/tower/TowerScreenController.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/guidance/Openings.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/tower/TitleButtonController.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

const Engine::ComponentType<TowerScreenController> towerScreenControllerType;

constexpr std::int32_t kUnlockStage = 25;

}  // namespace

void TowerScreenController::OnStart() {
  for (const auto& item : abilityUpgradeItems) item->Init(*multiplierButton);
  for (const auto& item : tapUpgradeItems) item->Init(*multiplierButton);
  advertismentItem->Init();
  moduleScreenController->Init();

  TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  UpdateView();
}

void TowerScreenController::UpdateView() {
  const bool hasPrestiged = TheGame().StatisticManager().HasPrestiged();
  buttonLock->SetLock(TheGame().BattleManager().StageNumber() < kUnlockStage, hasPrestiged,
                      Engine::Format(Texts().Get("OPENS_AT_STAGE"), Texts().Get("PRESTIGE"),
                                     StageOf(Model::Place::Prestige)));
}

Engine::Ref<TapHandler> TowerScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  using enum Model::TutorialTriggerKey;
  const bool isOnTowerPage = key == PurchaseTapUpgrade || key == OpenPrestigeScreen;
  if (isOnTowerPage) Object().Get<TitleButtonController>().OnTowerButtonClicked();
  switch (key) {
    case PurchaseTapUpgrade:
      return tapUpgradeButton;
    case CloseTowerScreen:
      return *closeButton->TapHandler();
    case OpenModulesScreen:
      return modulesButton;
    case PurchaseFirstModule:
      return firstModuleButton;
    case OpenPrestigeScreen:
      return prestigeButton;
    default:
      return {};
  }
}

void TowerScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, multiplierButton, tapUpgradeItems, abilityUpgradeItems, advertismentItem,
                moduleScreenController, buttonLock, tapUpgradeButton, modulesButton, firstModuleButton,
                prestigeButton);
}

}  // namespace Quenvale::Emberfield::UI::Tower
