/*
 * Fills one purchase button of the module dialog and carries out the purchase when it is pressed.
 * Init binds the click to Buy with the price and currency of that moment, then sets the looks once
 * through ShowLooks. The looks are a snapshot, so TakeCurrency decides about the balance again at
 * the press. After a successful purchase Buy closes the BuyAlert that it was given.
 */
#include "game/screens/modules/AlertButton.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/modules/BuyAlert.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::ColorType;
using Model::CurrencyType;
using Model::Analytics::AnalyticsKey;

const Engine::ComponentType<AlertButton> type;

std::string SourceOf(CurrencyType currency) {
  switch (currency) {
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

// Payment comes first: if TakeCurrency returns false, no spending is reported, no level is granted
// and the dialog stays open. After payment the module gets one level.
void Buy(std::int32_t moduleId, double price, CurrencyType currency, BuyAlert& buyAlert) {
  Model::IGameMediator& gameMediator = TheGame();
  if (!gameMediator.CurrencyManager().TakeCurrency(currency, price)) return;
  if (currency == CurrencyType::Crystals) {
    gameMediator.AnalyticsManager().ReportHardCurrencySpending(AnalyticsKey::levelUpModule, price);
  } else {
    gameMediator.AnalyticsManager().ReportModuleResourceSpending(SourceOf(currency), price);
  }
  gameMediator.TowerManager().UpgradeModule(moduleId, 1);
  buyAlert.Close();
}

}  // namespace

void AlertButton::Init(const Model::ModuleSaveData& moduleSaveData, double price, CurrencyType currency,
                       BuyAlert& buyAlert, bool isAds) {
  button->SoundHandler().Init(TheGame(), false);
  // The id, price and currency are copied, so the handler does not depend on the arguments of
  // Init. The dialog is held by reference and has to outlive the handler.
  button->Clicked().Add(*this, [id = moduleSaveData.Id, price, currency, &buyAlert](auto&) {
    Buy(id, price, currency, buyAlert);
  });
  // Level 0 means that the module is not owned yet: the button then offers BUY and hides
  // numericObject.
  ShowLooks(moduleSaveData.Level != 0, price, currency, isAds);
}

void AlertButton::ShowLooks(bool isOwned, double price, CurrencyType currency, bool isAds) {
  Model::IGameMediator& gameMediator = TheGame();
  const Model::Configuration& configuration = gameMediator.Configuration();
  const auto& colors = *configuration.GetViewConfig<Model::ColorViewConfig>();
  const auto* localization =
      GameCore::QVGC::Features()->FindFeature<GameCore::Features::Localization::LocalizationFeature>();

  UpdateView(price);
  title->SetText(localization->Get(isOwned ? "DEVELOPMENT" : "BUY", Modificator::ToUpper));
  numericObject->SetActive(isOwned);
  currencyArt->SetSprite(configuration.GetViewConfig<Model::CurrenciesViewConfig>()->Get(currency).icon);

  // Decides the colours, not the purchase: the click stays bound, and Buy makes its own check.
  const bool canBuy = gameMediator.CurrencyManager().HasEnoughCurrency(currency, price);
  backgroundPrice->SetColor(colors.GetColor(canBuy ? ColorType::AlplaBlack : ColorType::Red));
  buttonArt->SetGrey(!canBuy);
  if (isAds) buttonArt->SetSprite(colors.GetObject(Model::ObjectType::Button, ColorType::Purple));
}

void AlertButton::UpdateView(double price) {
  currencyCount->SetText(Engine::Format("{0}", price));
}

void AlertButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, title, numericObject, currencyArt, currencyCount, buttonArt, button, backgroundPrice);
}

}  // namespace Quenvale::Emberfield::UI::Tower
