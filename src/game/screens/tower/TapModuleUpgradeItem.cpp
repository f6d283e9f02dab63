#include "game/screens/tower/TapModuleUpgradeItem.h"

#include <algorithm>

#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/TapModulesConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/guidance/Worth.h"
#include "game/model/tower/Strength.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "text/NumberFormat.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::ColorType;
using Model::TapProgressData;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<TapModuleUpgradeItem> tapModuleUpgradeItemType;

}  // namespace

void TapModuleUpgradeItem::Init() {
  BaseUpgradeItem::Init();
  Model::TowerManager& tower = TheGame().TowerManager();
  const auto& modules = *TheGame().Configuration().GetConfig<Model::TapModulesConfig>();
  icon->SetSprite(modules.Get(tower.TapModuleId()).viewData.MenuIcon);
  tower.TapModuleUpgraded.Add(*this, [this](std::int32_t) { UpdateView(); });
  tower.UpdateModificator.Add(*this, [this] { UpdateView(); });
}

const Model::TapConfig& TapModuleUpgradeItem::Config() {
  return TheGame().Configuration().GameConfig().Data.TapConfig;
}

std::int32_t TapModuleUpgradeItem::Level() const {
  return TheGame().TowerManager().GetTapModule().Level;
}

double TapModuleUpgradeItem::PriceOf(std::int32_t levels) const {
  return TheGame().TowerManager().CalculateTapUpgradePrice(
      Config().BaseUpgradePrice, Config().TapUpgradeMultiplier, Level(), Level() + levels);
}

const char* TapModuleUpgradeItem::Purpose() const {
  return Model::Analytics::AnalyticsKey::tapLevelUp;
}

std::int32_t TapModuleUpgradeItem::MaxPossibleLevel() const {
  return TheGame().TowerManager().CalculateMaxPossibleLevel(Config().BaseUpgradePrice,
                                                            Config().TapUpgradeMultiplier, Level());
}

void TapModuleUpgradeItem::Upgrade(std::int32_t levels) {
  Model::TowerManager& tower = TheGame().TowerManager();
  tower.UpgradeTapModule(tower.TapModuleId(), levels);
}

void TapModuleUpgradeItem::UpdateDescription() {
  const auto& progress = Config().Progress;
  const auto next =
      std::ranges::find_if(progress, [this](const TapProgressData& each) { return each.Level > Level(); });
  const TapProgressData* nextStep = next == progress.end() ? nullptr : &*next;
  ShowProgress(next == progress.begin() ? nullptr : &*std::prev(next), nextStep);
  ShowValues(nextStep);
}

void TapModuleUpgradeItem::ShowProgress(const TapProgressData* previous, const TapProgressData* next) {
  if (Level() >= previousNextLevel && previousNextLevel > 0) {
    PowerUpBar::LightUp(*damageText, *colorViewConfig);
  }
  previousNextLevel = next ? next->Level : -1;
  if (!next) return bar.ShowFull();
  bar.Show(*this, Level(), previous ? previous->Level : 0, next->Level);
}

void TapModuleUpgradeItem::ShowValues(const TapProgressData* next) {
  const std::int32_t end = Level() + AdditionalLevel;
  const char* reason = WhyUseless();
  damageText->SetText(reason          ? Texts().Get(reason)
                      : IsLastLevel() ? kDamageSign + ToBigNumberFormat(DamageAt(0))
                                      : kDamageSign + FromTo(DamageAt(0), DamageAt(end)));
  levelText->SetText(LevelText(end));
  bar.SetVisible(next);
  if (!next) return;
  const double percent = Model::Strength().TapJump(*next) * 100;
  const std::string gain = Engine::FormatNumber(percent, percent < 1 ? "0.##" : "0");
  bar.SetTexts(InCapitals("LVL") + ' ' + std::to_string(next->Level),
               gain == "0" ? "" : kDamageSign + Engine::Format("+{0}%", gain));
}

// If most of a tap's damage comes from the heroes, a few levels change next to nothing.
const char* TapModuleUpgradeItem::WhyUseless() const {
  constexpr double kNothing = 1.0001;
  if (IsLastLevel() || DamageAt(Level() + AdditionalLevel) >= kNothing * DamageAt(0)) return nullptr;
  return WaitsForPlayer() ? "UPGRADE_MORE_AT_ONCE" : "UPGRADE_USELESS";
}

bool TapModuleUpgradeItem::WaitsForPlayer() const {
  return Model::IsWorthItsPrice(TheGame().TowerManager().GetTapModule());
}

double TapModuleUpgradeItem::DamageAt(std::int32_t level) const {
  return ShownDamage(Model::Strength().OfTap(level));
}

void TapModuleUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, icon, damageText, levelText);
  bar.Describe(field);
}

}  // namespace Quenvale::Emberfield::UI::Tower
