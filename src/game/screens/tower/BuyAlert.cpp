#include "game/screens/tower/BuyAlert.h"

#include <utility>

#include "canvas/Layout.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/relics/RelicBonus.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "game/screens/widgets/CurrencyName.h"
#include "game/screens/widgets/ModalScreen.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "text/NumberFormat.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::ColorType;
using Model::CurrencyType;

const Engine::ComponentType<BuyAlert> buyAlertType;

}  // namespace

void BuyAlert::OnCreated() {
  backButton->Clicked().Add(*this, [this](auto&) { Close(); });
}

void BuyAlert::Init(const Model::ModuleData& newModuleData, const Model::ModuleSaveData& newModuleSaveData,
                    std::int32_t newAdditionalLevel) {
  colorViewConfig = TheGame().Configuration().GetViewConfig<Model::ColorViewConfig>();
  moduleData = &newModuleData;
  moduleSaveData = &newModuleSaveData;
  additionalLevel = newAdditionalLevel;
  Object().SetActive(true);
  UpdateView();
}

void BuyAlert::UpdateView() {
  if (!Object().ActiveSelf()) return;
  ClearButtons();
  const std::int32_t current = moduleSaveData->Level;
  const double price =
      TheGame().TowerManager().CalculateModuleUpgradePrice(*moduleData, current, current + additionalLevel);
  ShowTexts(price);
  ShowCurrency(price);
  ShowValues();
  AddButtons(price);
  Engine::LayOutNow(*layout);
}

void BuyAlert::ShowTexts(double price) {
  ShowScreenTitle(price);
  art->SetSprite(moduleData->viewData.imageInStore);
  title->SetText(InCapitals(moduleData->localTitle));
  desc->SetText(Texts().Get("MODULE_DESC", Modificator::ToUpperFirst));
  damage->SetText(InCapitals("DAMAGE"));
  level->SetText(InCapitals("LEVEL"));
  if (moduleData->id >= 1 && moduleData->id <= 3) {
    passive->SetText(InCapitals("MODULE_TITLE_" + std::to_string(moduleData->id + 1)));
  }
}

void BuyAlert::ShowCurrency(double price) {
  const CurrencyType currency = moduleData->currencyType;
  const double balance = TheGame().CurrencyManager().GetCurrencyAmount(currency);
  slider.UpdateSliderView(price, balance);
  slider.sliderImage->SetColor(
      colorViewConfig->GetColor(balance >= price ? ColorType::Green : ColorType::Red));
  if (!NameOf(currency)) return;
  const auto* currencies = TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  currencyArt->SetSprite(currencies->Get(currency).icon);
}

void BuyAlert::ShowValues() {
  const std::int32_t current = moduleSaveData->Level;
  const std::int32_t next = current + additionalLevel;
  damageNumeric->SetText(
      FromTo(ShownModuleDamage(*moduleSaveData, current), ShownModuleDamage(*moduleSaveData, next)));
  const Model::AbilityData& first = moduleData->abilitiesData.at(0);
  passiveNumeric->SetText(FromTo(Gain(first, current), Gain(first, next)));
  levelNumeric->SetText(FromTo(std::to_string(current), std::to_string(next)));
  ShowSecondAbility(current, next);
}

void BuyAlert::ShowSecondAbility(std::int32_t current, std::int32_t next) {
  const bool hasSecond = moduleData->abilitiesData.size() > 1;
  second->SetActive(hasSecond);
  if (!hasSecond) return;
  const Model::AbilityData& ability = moduleData->abilitiesData[1];
  secondName->SetText(InCapitals(Relics::SpecialBonusKey(ability.Type)));
  secondNumeric->SetText(FromTo(Gain(ability, current), Gain(ability, next)));
}

void BuyAlert::ShowScreenTitle(double price) {
  if (moduleSaveData->Level > 0) {
    return screenTitle->SetText(Texts().Get("TITLE_ALERT_SECOND", Modificator::ToUpperFirst));
  }
  if (TheGame().CurrencyManager().HasEnoughCurrency(moduleData->currencyType, price)) {
    return screenTitle->SetText(Texts().Get("TITLE_ALERT_READY"));
  }
  const char* name = NameOf(moduleData->currencyType);
  screenTitle->SetText(Engine::Format(Texts().Get("TITLE_ALERT_FIRST", Modificator::ToUpperFirst),
                                      name ? Texts().Get(name, Modificator::ToLower) : ""));
}

std::string BuyAlert::Gain(const Model::AbilityData& ability, std::int32_t at) const {
  return Engine::FormatNumber((ability.GetValue(at) - 1) * 100, "0.##") + '%';
}

// A new module can't be bought for crystals. The row is filled from right to left, so crystals are on the
// right.
void BuyAlert::AddButtons(double price) {
  const std::int32_t current = moduleSaveData->Level;
  if (current != 0) {
    const double hardPrice = TheGame().TowerManager().CalculateModuleUpgradeHardPrice(
        *moduleData, current, current + additionalLevel);
    AddButton(hardPrice, CurrencyType::Crystals, true);
  }
  AddButton(price, moduleData->currencyType, false);
}

void BuyAlert::AddButton(double price, CurrencyType currency, bool isAds) {
  auto& button = buyButton.Create(*buttonLayout).Get<AlertButton>();
  button.Init(*moduleSaveData, price, currency, *this, isAds);
  alertButtons.emplace_back(button);
}

void BuyAlert::Close() {
  Object().SetActive(false);
  OnClose.Raise();
}

void BuyAlert::FadeOut() {
  Object().Get<ModalScreen>().FadeOut();
  OnClose.Raise();
}

void BuyAlert::AskForCrystals(double price, std::string purpose, GameCore::Block<> onPaid) {
  crystalsQuestion->Show({moduleData->viewData.imageInStore, Texts().Get(moduleData->localTitle)}, price,
                         std::move(purpose), std::move(onPaid));
}

void BuyAlert::ClearButtons() {
  for (const auto& button : std::exchange(alertButtons, {})) Engine::Destroy(button->Object());
}

void BuyAlert::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, screenTitle, title, desc, damage, passive, level, damageNumeric, passiveNumeric,
                levelNumeric, second, secondName, secondNumeric, art, currencyArt, backButton, buyButton,
                layout, buttonLayout, slider, crystalsQuestion);
}

}  // namespace Quenvale::Emberfield::UI::Tower
