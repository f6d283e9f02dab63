/*
 * Shows an icon and an amount that follows the currency manager's change event. Init sets the
 * fields first, then subscribes and draws once by hand; gold is handed over to another view if the
 * scene has one. With InitPrestige nothing is subscribed, and the number comes from
 * UpdatePrestigeView.
 */
#include "game/screens/tower/CurrencyItem.h"

#include "application/Application.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/screens/battle/CurrenciesContainerNN.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::CurrencyType;

const Engine::ComponentType<CurrencyItem> currencyItemType;

}  // namespace

void CurrencyItem::Init(CurrencyType newType, Model::CurrencyManager& manager,
                        const Model::CurrencyViewData& viewData) {
  type = newType;
  currencyManager = &manager;
  icon->SetSprite(viewData.icon);
  const auto gold = Engine::The<Engine::Scenes>().FindFirst<Battle::CurrenciesContainerNN>();
  // This item then neither subscribes nor draws gold itself. Without such a view, gold goes the
  // way of the other currencies.
  if (type == CurrencyType::Gold && gold) return gold->ShowAlsoIn(*amount);
  manager.CurrencyAmountChanged.Add(*this, &CurrencyItem::UpdateView);
  UpdateView(type);
}

void CurrencyItem::InitPrestige(Model::CurrencyManager& manager, const Model::CurrencyViewData& viewData) {
  type = CurrencyType::PrestigePoints;
  currencyManager = &manager;
  icon->SetSprite(viewData.icon);
}

void CurrencyItem::UpdateView(CurrencyType changed) {
  // The event reports changes of other currencies too; they leave this text alone.
  if (changed != type) return;
  amount->SetText(Model::FormatExtensions::ToBigNumberFormat(currencyManager->GetCurrencyAmount(type)));
}

void CurrencyItem::UpdatePrestigeView(double value) {
  amount->SetText(Model::FormatExtensions::ToBigNumberFormat(value));
}

void CurrencyItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, amount);
}

}  // namespace Quenvale::Emberfield::UI::Tower
