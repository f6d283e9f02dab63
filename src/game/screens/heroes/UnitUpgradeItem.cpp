#include "game/screens/heroes/UnitUpgradeItem.h"

#include <algorithm>

#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/guidance/Worth.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Heroes {
namespace {

using Model::ColorType;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<UnitUpgradeItem> unitUpgradeItemType;

}  // namespace

void UnitUpgradeItem::Init() {
  BaseUpgradeItem::Init();
  const auto update = [this](auto&&...) { UpdateView(); };
  TheGame().AmuletManager().OnAmuletPartActivated.Add(*this, update);
  TheGame().AmuletManager().OnAmuletPartDeactivated.Add(*this, update);
  TheGame().AbilitiesManager().OnAbilityTimerUpdated.Add(*this, update);
  TheGame().TowerManager().UpdateModificator.Add(*this, update);
}

const Model::TowerUnitSaveData& UnitUpgradeItem::Unit() const {
  return TheGame().TowerManager().GetUnit(slotId);
}

const Model::UnitData& UnitUpgradeItem::Data() const {
  return TheGame().TowerManager().GetUnitData(Unit().Id);
}

std::int32_t UnitUpgradeItem::Level() const {
  return Unit().Level;
}

bool UnitUpgradeItem::CanEvolve() const {
  return TheGame().TowerManager().CanEvolve(slotId, Data());
}

// A purchase ends at the level at which the hero evolves.
std::int32_t UnitUpgradeItem::LevelAfter(std::int32_t purchased) const {
  const std::int32_t target = Level() + purchased;
  return Data().EvolvesAt(target) ? std::max(Level(), Data().evolutionLevel) : target;
}

// An evolution costs nothing.
double UnitUpgradeItem::PriceOf(std::int32_t levels) const {
  return TheGame().TowerManager().CalculateUpgradePrice(Data().basePrice, Data().upgradePriceData, Level(),
                                                        LevelAfter(levels));
}

const char* UnitUpgradeItem::Purpose() const {
  return Model::Analytics::AnalyticsKey::heroLevelUp;
}

std::int32_t UnitUpgradeItem::MaxPossibleLevel() const {
  return TheGame().TowerManager().CalculateMaxPossibleLevel(Data().basePrice, Data().upgradePriceData,
                                                            Level());
}

void UnitUpgradeItem::Upgrade(std::int32_t levels) {
  Model::TowerManager& tower = TheGame().TowerManager();
  if (CanEvolve()) return tower.TryEvolveUnit(tower.GetUnit(slotId));
  tower.UpgradeUnit(slotId, LevelAfter(levels) - Level());
}

void UnitUpgradeItem::UpdateDescription() {
  icon->SetSprite(Data().viewData.GetIcon(Level()));
  nameText->SetText(InCapitals("Heroes/" + Data().viewData.nameKey));
  ShowButton();

  const std::int32_t powerUp = Data().GetNextPowerUpLevel(Level());
  const std::int32_t next = Data().EvolvesAt(powerUp) ? Data().evolutionLevel : powerUp;
  if (previousNextLevel > 0 && previousNextLevel < next) {
    Tower::PowerUpBar::LightUp(*descText, *colorViewConfig);
  }
  previousNextLevel = next;
  bar.Show(*this, Level(), Data().GetPreviousPowerUpLevel(Level()), next);
  ShowValues(next);
  ShowStars();
}

void UnitUpgradeItem::ShowButton() {
  button->SetSprite(colorViewConfig->GetObject(Model::ObjectType::Button,
                                               IsHired() ? ColorType::Green : ColorType::Orange));
  buyOrUpgradeText->SetText(InCapitals(CanEvolve() ? "EVOLVE" : IsHired() ? "UPGRADE" : "HIRE"));
  buyOrUpgradeText->SetColor(colorViewConfig->GetColor(IsHired() ? ColorType::Black : ColorType::RedBrown));
}

void UnitUpgradeItem::ShowValues(std::int32_t nextLevel) {
  const bool evolves = IsHired() && !CanEvolve() && Data().EvolvesAt(TheGame().TowerManager().LevelCap());
  desc->SetText(evolves ? Engine::Format(Texts().Get("EVOLVES_AT"), Data().evolutionLevel) : "");

  const std::int32_t target = LevelAfter(AdditionalLevel);
  const std::string perSecond = '/' + InCapitals("SEC");
  const bool changes = IsHired() && target > Level();
  descText->SetText(changes ? FromTo(DamageAt(0), DamageAt(target), perSecond)
                            : ToBigNumberFormat(DamageAt(IsHired() ? 0 : target)) + perSecond);
  levelText->Object().SetActive(IsHired() || target > 1);
  levelText->SetText(IsHired() ? LevelText(target) : FirstLevelText(target));
  const std::string step = NextStep(nextLevel);
  bar.SetVisible(IsHired() && !step.empty());
  bar.SetTexts(InCapitals("LVL") + ' ' + std::to_string(nextLevel), step);
}

// Empty if nothing more comes.
std::string UnitUpgradeItem::NextStep(std::int32_t nextLevel) const {
  if (Data().EvolvesAt(nextLevel)) return InCapitals("EVOLUTION");
  const float bonus = Data().GetNextPowerUpBonus(Level());
  return bonus < 0 ? "" : kDamageSign + Engine::Format("+{0}%", (bonus - 1) * 100);
}

double UnitUpgradeItem::DamageAt(std::int32_t level) const {
  const double ofAttack = TheGame().TowerManager().CalculateUnitDamage(Unit(), level);
  return ShownDamage(ofAttack / Data().attackCooldown);
}

bool UnitUpgradeItem::WaitsForPlayer() const {
  return Model::IsWorthItsPrice(Unit());
}

bool UnitUpgradeItem::IsNextGoal() const {
  return !IsHired() && slotId > 0 && TheGame().TowerManager().GetUnit(slotId - 1).Level > 0;
}

void UnitUpgradeItem::ShowStars() {
  const std::ptrdiff_t lit = IsHired() ? 1 + std::ssize(Unit().Abilities) : 0;  // one ability per evolution
  for (std::int32_t i = 0; i < std::ssize(stars); ++i) {
    stars[static_cast<std::size_t>(i)]->SetActive(i < lit, *achievementViewConfig);
  }
}

void UnitUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, slotId, button, icon, nameText, descText, levelText, buyOrUpgradeText, desc);
  bar.Describe(field);
  ENGINE_FIELDS(field, stars);
}

}  // namespace Quenvale::Emberfield::UI::Heroes
