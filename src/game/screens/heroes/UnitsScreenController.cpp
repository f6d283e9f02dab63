#include "game/screens/heroes/UnitsScreenController.h"

#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Heroes {
namespace {

using Model::CurrencyType;

const Engine::ComponentType<UnitsScreenController> unitsScreenControllerType;

}  // namespace

void UnitsScreenController::OnStart() {
  for (const auto& item : upgradeItems) item->Init(*multiplierButton);

  Model::TowerManager& tower = TheGame().TowerManager();
  tower.UnitUpgraded.Add(*this, [this](std::int32_t) { UpdateView(); });
  tower.UpdateModificator.Add(*this, [this] { UpdateView(); });
  tower.OnResetState.Add(*this, [this] {
    UpdateView();
    UpdateCounter();
  });
  TheGame().CurrencyManager().CurrencyAmountChanged.Add(*this, [this](CurrencyType changed) {
    if (changed == CurrencyType::Gold) UpdateCounter();
  });

  UpdateCounter();
  UpdateView();
  isEnabled = true;
}

void UnitsScreenController::OnEnabled() {
  if (isEnabled) UpdateView();
}

void UnitsScreenController::UpdateView() {
  totalDamageText->SetText(kDamageSign + DamageText(TheGame().OfflineFarmManager().CalculateDps()) + '/' +
                           InCapitals("SEC"));
}

void UnitsScreenController::UpdateCounter() {
  if (!counter) return;
  const std::int32_t count = TheGame().TowerManager().CheckCount(Model::TabType::Heroes);
  counter->SetCount(count > 0, count);
}

Engine::Ref<TapHandler> UnitsScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  return key == Model::TutorialTriggerKey::PurchaseHero ? buyFirstHero : Engine::Ref<TapHandler>();
}

void UnitsScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, totalDamageText, multiplierButton, upgradeItems, counter, buyFirstHero);
}

}  // namespace Quenvale::Emberfield::UI::Heroes
