#include "game/screens/tower/TapModuleUpgradeItem.h"

#include <algorithm>

#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/TapModulesConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::ColorType;
using Model::CurrencyType;
using Model::TapProgressData;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<TapModuleUpgradeItem> type;

}  // namespace

void TapModuleUpgradeItem::Init(Emberfield::MultiplierButton& multiplierButton) {
  BaseUpgradeItem::Init(multiplierButton);
  const Model::Configuration& configuration = gameMediator->Configuration();
  tapConfig = &configuration.GameConfig().Data.TapConfig;
  ResetView();
  icon->SetSprite(configuration.GetConfig<Model::TapModulesConfig>()->Get(module->Id).viewData.MenuIcon);
  TowerManager->TapModuleUpgraded.Add(*this, [this](std::int32_t) { UpdateView(); });
  TowerManager->UpdateModificator.Add(*this, [this] { UpdateView(); });
}

void TapModuleUpgradeItem::ResetView() {
  module = &TowerManager->GetTapModule();
  UpdateView();
}

void TapModuleUpgradeItem::UpdateView() {
  AdditionalLevel = LevelsToBuy(module->Level, [this] {
    return TowerManager->CalculateMaxPossibleLevel(tapConfig->BaseUpgradePrice,
                                                   tapConfig->TapUpgradeMultiplier, module->Level);
  });
  UpdatePrice();

  const auto& progress = tapConfig->Progress;
  const auto next = std::ranges::find_if(
      progress, [this](const TapProgressData& each) { return each.Level > module->Level; });
  const bool isLast = next == progress.end();
  if (module->Level >= previousNextLevel && previousNextLevel > 0) {
    PowerUpBar::LightUp(*damageText, *colorViewConfig);
  }
  previousNextLevel = isLast ? -1 : next->Level;
  if (isLast) {
    UpdateDescription(nullptr);
    return bar.ShowFull();
  }
  UpdateDescription(&*next);
  bar.Show(*this, module->Level, next == progress.begin() ? 0 : std::prev(next)->Level, next->Level);
}

void TapModuleUpgradeItem::UpdatePrice() {
  const double price = PriceOf(AdditionalLevel);
  const bool canBuy = !IsAtCap() && CurrencyManager->HasEnoughCurrency(CurrencyType::Gold, price);
  ShowPayable(canBuy);
  upgradeCostBackground->SetColor(
      colorViewConfig->GetColor(canBuy || IsAtCap() ? ColorType::AlplaBlack : ColorType::Red));
  upgradeCostText->SetText(IsAtCap() ? Localization->Get("MAX", Modificator::ToUpper)
                                     : ToBigNumberFormat(price));
}

void TapModuleUpgradeItem::UpdateDescription(const TapProgressData* next) {
  const std::int32_t end = module->Level + AdditionalLevel;
  std::string damage = DamageAt(0);
  std::string level = std::to_string(module->Level) + Lvl;
  if (!IsAtCap()) {
    damage += colorViewConfig->GetStringColor(ColorType::Green, "<sprite=3>" + DamageAt(end));
    level += colorViewConfig->GetStringColor(ColorType::Green) + "<sprite=3> " + std::to_string(end) + Lvl;
  }
  if (next) {
    damage += Engine::Format("\n<sprite=1> {0}{1} <sprite=2> {2}% {3}", next->Level, Lvl,
                             (next->Multiplier - 1) * 100, Damage);
  }
  damageText->SetText(damage);
  levelText->SetText(level);
}

bool TapModuleUpgradeItem::IsAtCap() const {
  return IsLastLevel(module->Level);
}

double TapModuleUpgradeItem::PriceOf(std::int32_t levels) const {
  return TowerManager->CalculateTapUpgradePrice(tapConfig->BaseUpgradePrice, tapConfig->TapUpgradeMultiplier,
                                                module->Level, module->Level + levels);
}

bool TapModuleUpgradeItem::AbleToBuy() const {
  return !IsAtCap() && CurrencyManager->HasEnoughCurrency(CurrencyType::Gold, PriceOf(1));
}

std::string TapModuleUpgradeItem::DamageAt(std::int32_t level) const {
  return DamageText(*gameMediator, TowerManager->CalculateTapDamage(level)) + ' ' + Damage;
}

void TapModuleUpgradeItem::OnUpgradeButtonClicked() {
  if (IsAtCap()) return;
  // Taking the gold updates this row, and with it how many levels the rest would pay.
  const std::int32_t levels = AdditionalLevel;
  const double price = PriceOf(levels);
  if (!CurrencyManager->TakeCurrency(CurrencyType::Gold, price)) return;
  gameMediator->AnalyticsManager().ReportSoftCurrencySpending(Model::Analytics::AnalyticsKey::tapLevelUp,
                                                              price);
  upgradeButton->onPlayEffects.Raise();
  TowerManager->UpgradeTapModule(TowerManager->TapModuleId(), levels);
  UpdateView();
}

void TapModuleUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, upgradeCostText, upgradeCostBackground, icon, damageText, levelText);
  bar.Describe(field);
}

}  // namespace Quenvale::Emberfield::UI::Tower
