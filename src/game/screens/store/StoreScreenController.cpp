#include "game/screens/store/StoreScreenController.h"

#include "game/model/alerts/AlertsManager.h"
#include "game/model/requests/ChestAlertRequest.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/store/StoreManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<StoreScreenController> storeScreenControllerType;

}  // namespace

void StoreScreenController::OnStart() {
  for (const auto& item : items) item->Init(panels);
  luckyWheelItem->Init();
  currency->InitItems(currency->currencyTypes);

  TheGame().StoreManager().OnGranted.Add(*this, &ShowChest);
  TheGame().StoreItemManager().OnTimer.Add(*this, [this](bool waits) { ShowChoice(waits); });
  ShowChoice(TheGame().StoreItemManager().IsActivated());
}

void StoreScreenController::ShowChoice(bool hasChosen) const {
  for (const auto& object : beforeChoice) object->SetActive(!hasChosen);
  for (const auto& object : afterChoice) object->SetActive(hasChosen);
}

void StoreScreenController::ShowChest(const Model::ShopItem& granted) {
  if (granted.data.itemType != Model::ShopItemType::Chest) return;
  TheGame().AlertsManager().EnqueueAlert(Model::ChestAlertRequest({granted.data.amount, granted.Id}));
}

Engine::Ref<TapHandler> StoreScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  return key == Model::TutorialTriggerKey::OpenRouletteScreen ? rouletteHandler : Engine::Ref<TapHandler>();
}

void StoreScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  panels.Describe(field);
  ENGINE_FIELDS(field, items, luckyWheelItem, currency, rouletteHandler, beforeChoice, afterChoice);
}

}  // namespace Quenvale::Emberfield::UI::Store
