#include "game/screens/tower/TitleButtonController.h"

#include <algorithm>

#include "application/Application.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/battle/BattleAlertsContainer.h"
#include "game/screens/upgrades/BaseItem.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

const Engine::ComponentType<TitleButtonController> titleButtonControllerType;

}  // namespace

void TitleButtonController::OnCreated() {
  colorViewConfig = TheGame().Configuration().GetViewConfig<Model::ColorViewConfig>();
  tower.button->Clicked().Add(*this, [this](auto&) { OnTowerButtonClicked(); });
  module.button->Clicked().Add(*this, [this](auto&) { OnModulesButtonClicked(); });
  TheGame().CurrencyManager().CurrencyAmountChanged.Add(*this, [this](auto) { CheckCounters(); });
}

void TitleButtonController::OnEnabled() {
  CheckCounters();
  const bool hasModule = TheGame().TowerManager().CheckCountModules() > 0;
  hasModule && !IsTowerPageAdvised() ? OnModulesButtonClicked() : OnTowerButtonClicked();
}

bool TitleButtonController::IsTowerPageAdvised() const {
  const auto alerts = Engine::The<Engine::Scenes>().FindFirst<Battle::BattleAlertsContainer>();
  if (!alerts || alerts->AdvisedSubject().empty()) return false;
  const auto rows = tower.screen->AllBelow<BaseItem>(true);
  return std::ranges::any_of(rows,
                             [&](const auto& row) { return row->NameKey() == alerts->AdvisedSubject(); });
}

void TitleButtonController::OnDisabled() {
  for (const Page* page : {&tower, &module}) {
    if (page->counter) page->counter->SetCount(false, 0);
  }
}

void TitleButtonController::Show(const Page& selected, const Page& other) {
  selected.buttonSprite->SetSprite(activeState);
  selected.buttonText->SetColor(colorViewConfig->GetColor(Model::ColorType::DarkWhite));
  other.buttonSprite->SetSprite(inactiveState);
  other.buttonText->SetColor(colorViewConfig->GetColor(Model::ColorType::White));
  selected.screen->SetActive(true);
  other.screen->SetActive(false);
  currenciesContainer->InitItems(selected.currencyTypes);
}

void TitleButtonController::CheckCounters() {
  ShowCount(module, TheGame().TowerManager().CheckCountModules());
  ShowCount(tower, TheGame().TowerManager().CheckCountAbilities());
}

void TitleButtonController::ShowCount(const Page& page, int count) {
  page.counter->SetCount(count > 0, count);
}

void TitleButtonController::Describe(Engine::Fields& field) {
  field("towerButton", tower.button);
  field("moduleButton", module.button);
  field("towerButtonSprite", tower.buttonSprite);
  field("towerButtonText", tower.buttonText);
  field("counterAbilities", tower.counter);
  field("moduleButtonSprite", module.buttonSprite);
  field("moduleButtonText", module.buttonText);
  field("counterModule", module.counter);
  ENGINE_FIELDS(field, activeState, inactiveState);
  field("towerCurrencyTypes", tower.currencyTypes);
  field("moduleCurrencyTypes", module.currencyTypes);
  field("towerScreen", tower.screen);
  field("moduleScreen", module.screen);
  ENGINE_FIELDS(field, currenciesContainer);
}

}  // namespace Quenvale::Emberfield::UI::Tower
