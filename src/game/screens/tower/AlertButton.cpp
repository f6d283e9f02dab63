#include "game/screens/tower/AlertButton.h"

#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/tower/BuyAlert.h"
#include "game/screens/upgrades/Pay.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::ColorType;
using Model::CurrencyType;
using Model::Analytics::AnalyticsKey;

const Engine::ComponentType<AlertButton> alertButtonType;

const char* PurposeOf(CurrencyType currency) {
  switch (currency) {
    case CurrencyType::Crystals:
      return AnalyticsKey::levelUpModule;
    case CurrencyType::Module1:
      return AnalyticsKey::magma;
    case CurrencyType::Module2:
      return AnalyticsKey::iron;
    case CurrencyType::Module3:
      return AnalyticsKey::crystal;
    default:
      return "";
  }
}

void Upgrade(std::int32_t moduleId, BuyAlert& buyAlert) {
  TheGame().TowerManager().UpgradeModule(moduleId, 1);
  buyAlert.FadeOut();
}

// Asks before it takes crystals. A module's own material has no other use, so it is taken at once.
void Buy(std::int32_t moduleId, double price, CurrencyType currency, BuyAlert& buyAlert) {
  if (currency == CurrencyType::Crystals) {
    if (!CanPay(currency, price)) return;
    return buyAlert.AskForCrystals(price, PurposeOf(currency),
                                   [moduleId, &buyAlert] { Upgrade(moduleId, buyAlert); });
  }
  if (!Pay(currency, price, PurposeOf(currency), Model::SoundType::ItemUpgrade)) return;
  Upgrade(moduleId, buyAlert);
}

}  // namespace

void AlertButton::Init(const Model::ModuleSaveData& moduleSaveData, double price, CurrencyType currency,
                       BuyAlert& buyAlert, bool isAds) {
  button->Clicked().Add(*this, [id = moduleSaveData.Id, price, currency, &buyAlert](auto&) {
    Buy(id, price, currency, buyAlert);
  });
  ShowLooks(moduleSaveData.Level != 0, price, currency, isAds);
}

void AlertButton::ShowLooks(bool isOwned, double price, CurrencyType currency, bool isAds) {
  const Model::Configuration& configuration = TheGame().Configuration();
  const auto& colors = *configuration.GetViewConfig<Model::ColorViewConfig>();

  currencyCount->SetText(Engine::Format("{0}", price));
  title->SetText(InCapitals(isOwned ? "DEVELOPMENT" : "BUY"));
  numericObject->SetActive(isOwned);
  currencyArt->SetSprite(configuration.GetViewConfig<Model::CurrenciesViewConfig>()->Get(currency).icon);

  const bool canBuy = TheGame().CurrencyManager().HasEnoughCurrency(currency, price);
  backgroundPrice->SetColor(colors.GetColor(canBuy ? ColorType::AlplaBlack : ColorType::Red));
  buttonArt->SetGrey(!canBuy);
  if (isAds) buttonArt->SetSprite(colors.GetObject(Model::ObjectType::Button, ColorType::Purple));
}

void AlertButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, numericObject, currencyArt, currencyCount, buttonArt, button, backgroundPrice);
}

}  // namespace Quenvale::Emberfield::UI::Tower
