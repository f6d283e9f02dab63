#include "game/screens/store/PriceView.h"

#include "game/model/IGameMediator.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

using Model::ColorType;
using Model::CurrencyType;

const Engine::ComponentType<PriceView> priceViewType;

}  // namespace

void PriceView::OnCreated() {
  TheGame().CurrencyManager().CurrencyAmountChanged.Add(*this, [this](CurrencyType changed) {
    if (changed == currencyType) UpdateColors();
  });
}

void PriceView::Show(CurrencyType currency, double price) {
  currencyType = currency;
  value = price;
  const auto& colors = *TheGame().Configuration().GetViewConfig<Model::ColorViewConfig>();
  Object().Get<Engine::Image>().SetSprite(colors.GetObject(
      Model::ObjectType::Button, currency == CurrencyType::Crystals ? ColorType::Purple : ColorType::Green));
  const auto& currencies = *TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  priceIcon->SetSprite(currencies.Get(currency).icon);
  priceText->SetText(Model::FormatExtensions::ToBigNumberFormat(price));
  UpdateColors();
}

void PriceView::SetResting(bool rests) {
  isResting = rests;
  UpdateColors();
}

void PriceView::UpdateColors() {
  const bool canPay = TheGame().CurrencyManager().HasEnoughCurrency(currencyType, value);
  const auto& colors = *TheGame().Configuration().GetViewConfig<Model::ColorViewConfig>();
  upgradeCostBg->SetColor(colors.GetColor(canPay ? ColorType::AlplaBlack : ColorType::Red));
  Object().Get<Engine::Image>().SetGrey(isResting || !canPay);
}

}  // namespace Quenvale::Emberfield::UI::Store
