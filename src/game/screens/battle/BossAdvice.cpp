#include "game/screens/battle/BossAdvice.h"

#include <algorithm>
#include <optional>

#include "game/battle/components/Towers.h"
#include "game/model/IGameMediator.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/ads/AdsManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/BoostersConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Worth.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/store/StoreManager.h"
#include "game/model/tower/Strength.h"
#include "game/model/tower/TowerManager.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

using ::Emberfield::Services::Router::RoutKey;
using ::Emberfield::Services::Router::RoutKeys;
using Model::BoosterType;
using Model::SkillType;

constexpr std::int32_t kCloseToEvolving = 10;  // levels
constexpr std::int32_t kFightsInVain = 3;      // against one boss
constexpr double kNoticedShare = 0.05;         // of the boss's health

const GameCore::Features::Localization::LocalizationFeature& Texts() {
  return GameCore::Features::Localization::TheTexts();
}

bool CanPrestige() {
  const std::int32_t firstStage = TheGame().Configuration().GameConfig().Data.PrestigeResetMinLevel;
  return TheGame().BattleManager().StageNumber() >= firstStage;
}

// Not even twice the damage would have been enough, and nothing but a prestige brings more than that. Or he
// has tried in vain what else there is: the next bosses would hold him even longer.
bool NeedsPrestige(double healthLeft, std::int32_t lostFights) {
  return CanPrestige() && (healthLeft > 0.5 || lostFights >= kFightsInVain);
}

bool HelpsAgainstBoss(SkillType type) {
  switch (type) {
    case SkillType::Midas5:
      return false;
    case SkillType::SuperStrike1:
      return Model::Strength().OfSkill(type) >= kNoticedShare * TheGame().BattleManager().CalculateBossHp();
    case SkillType::Damage4:
      return !Model::IsSkillLevelLost(type, 0);
    default:
      return true;
  }
}

// "{0}" in the text is the name of the subject.
template <class... More>
Advice About(const std::string& subject, const char* text, const RoutKey& screen, const More&... more) {
  return {Engine::Format(Texts().Get(text), Texts().Get(subject), more...), screen, subject};
}

using Found = std::optional<Advice>;

// Bosses carry what modules are made of, and many a player never looks at what he has of it.
Found ModuleAdvice() {
  auto& tower = TheGame().TowerManager();
  for (const Model::ModuleSaveData& module : tower.Modules()) {
    if (!Model::IsWorthItsPrice(module)) continue;
    return About(tower.GetModuleData(module.Id).localTitle,
                 module.Level == 0 ? "BOSS_ADVICE_BUILD" : "BOSS_ADVICE_MODULE", RoutKeys::Tower::main);
  }
  return {};
}

Found SkillAdvice() {
  for (const SkillType type : Engine::AllOf<SkillType>()) {
    const bool isReady = type != SkillType::None && TheGame().AbilitiesManager().IsReady(type);
    if (!isReady || !HelpsAgainstBoss(type)) continue;
    return About("Skills/" + Engine::NameOf(type), "BOSS_ADVICE_SKILL", RoutKeys::back);
  }
  return {};
}

Found StoneAdvice() {
  const auto& amulet = TheGame().AmuletManager();
  if (!amulet.IsOpen() || amulet.CheckCount() == 0) return {};
  return Advice{Texts().Get("BOSS_ADVICE_STONE"), RoutKeys::Amulet::main, {}};
}

Found EvolutionAdvice() {
  const auto& tower = TheGame().TowerManager();
  const Model::UnitData* closest = nullptr;
  std::int32_t missing = kCloseToEvolving + 1;
  for (const Model::TowerUnitSaveData& unit : tower.Units()) {
    const Model::UnitData& hero = tower.GetUnitData(unit.Id);
    const std::int32_t levels = hero.evolutionLevel - unit.Level;
    if (unit.Level == 0 || hero.evolutions.empty() || levels <= 0 || levels >= missing) continue;
    closest = &hero;
    missing = levels;
  }
  if (!closest) return {};
  return About("Heroes/" + closest->viewData.nameKey, "BOSS_ADVICE_EVOLUTION", RoutKeys::Heroes::main,
               missing);
}

Found BoostAdvice() {
  if (TheGame().MegaBoostManager().IsActivated() || !TheGame().AdsManager().AdsAvailable()) return {};
  return About("MEGA_BOOST", "BOSS_ADVICE_BOOST", RoutKeys::Tower::main);
}

const Model::ShopItem& Booster(BoosterType type) {
  return TheGame().StoreManager().Item(static_cast<std::int32_t>(type));  // they share their numbers
}

bool IsLeft(const Model::ShopItem& booster) {
  return TheGame().StoreManager().AvailableCount(booster.data.id) > 0;
}

// One strike fells any boss.
Found StrikeAdvice() {
  const Model::ShopItem& strike = Booster(BoosterType::Destroy);
  const bool hasTokens =
      TheGame().CurrencyManager().HasEnoughCurrency(strike.data.currencyType, strike.data.defaultPrice);
  if (!hasTokens || !IsLeft(strike)) return {};
  return About("Store/" + strike.data.name, "BOSS_ADVICE_STRIKE", RoutKeys::Store::main);
}

// For who has more tokens than he ever looks at. The others make everybody faster.
Found BoosterAdvice() {
  for (const BoosterType type : {BoosterType::Destroy, BoosterType::SpeedUpTime, BoosterType::AutoTap}) {
    const Model::ShopItem& item = Booster(type);
    if (!Model::IsWorthItsPrice(item) || !IsLeft(item)) continue;
    if (type == BoosterType::Destroy) return StrikeAdvice();
    return About("Store/" + item.data.name, "BOSS_ADVICE_BOOSTER", RoutKeys::Store::main);
  }
  return {};
}

struct NextHero {
  std::string nameKey;
  double price;
};

std::optional<NextHero> FindNextHero() {
  const auto& tower = TheGame().TowerManager();
  const auto next = std::ranges::find(tower.Units(), 0, &Model::TowerUnitSaveData::Level);
  if (next->SlotId == ECS::kSummonSlot) return {};  // who can't be hired; all before him are
  const Model::UnitData& hero = tower.GetUnitData(next->Id);
  return NextHero{"Heroes/" + hero.viewData.nameKey,
                  tower.CalculateUpgradePrice(hero.basePrice, hero.upgradePriceData, 0, 1)};
}

Found HireAdvice() {
  const auto hero = FindNextHero();
  const bool canHire =
      hero && TheGame().CurrencyManager().HasEnoughCurrency(Model::CurrencyType::Gold, hero->price);
  if (!canHire) return {};
  return About(hero->nameKey, "BOSS_ADVICE_HIRE", RoutKeys::Heroes::main);
}

// Whoever puts all his gold into the heroes he has never sees enough of it for the next.
Found SavingAdvice() {
  const auto hero = FindNextHero();
  if (!hero || TheGame().BattleManager().NearnessOf(hero->price) < 1) return {};
  return About(hero->nameKey, "BOSS_ADVICE_HERO", RoutKeys::Heroes::main);
}

}  // namespace

Advice BossAdvice(double healthLeft, std::int32_t lostFights) {
  const Advice prestige = About("PRESTIGE", "BOSS_ADVICE_PRESTIGE", RoutKeys::Tower::main);
  // Nobody looks for what he has never done, and each boss from here on would hold him for minutes.
  if (CanPrestige() && !TheGame().StatisticManager().HasPrestiged()) return prestige;
  // What a module has learnt outlasts a prestige.
  if (const Found module = ModuleAdvice()) return *module;
  if (NeedsPrestige(healthLeft, lostFights)) return prestige;
  for (const auto advise :
       {HireAdvice, SkillAdvice, StoneAdvice, lostFights > 1 ? StrikeAdvice : BoosterAdvice, EvolutionAdvice,
        BoostAdvice, SavingAdvice}) {
    if (const Found advice = advise()) return *advice;
  }
  return CanPrestige() ? prestige : Advice{Texts().Get("BOSS_WON_ADVICE"), RoutKeys::Heroes::main, {}};
}

}  // namespace Quenvale::Emberfield::UI::Battle
