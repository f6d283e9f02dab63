#include <functional>
#include <map>

#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/damage/AllDamageModificators.h"
#include "game/battle/flyingbonus/FlyingBonusReward.h"
#include "game/battle/modificators/StoreModificator.h"
#include "game/battle/world/SumOf.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/configuration/UnitAbilitiesConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/time/TimeManager.h"
#include "game/screens/GameScreenTest.h"
#include "game/screens/store/StoreItem.h"
#include "game/screens/store/StoreScreenController.h"
#include "script/ScreenReport.h"
#include "text/Pattern.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield {
namespace {

using ::Emberfield::Services::Router::RoutKeys;
using Model::AchievementType;
using Model::CurrencyType;
using Model::SkillType;

constexpr auto kInSmallLetters = GameCore::Features::Localization::Modificator::ToLower;

// Every number that a screen names is what the battle and the balances then do.
class PromisesTest : public GameScreenTest {
 protected:
  // The numbers of a text, in digits or in words: 10 and 2 in "Taps ten times a second for two minutes."
  static std::vector<double> Promised(const std::string& key) {
    static const std::map<std::string, double> words = {{"half", 0.5}, {"one", 1},   {"twice", 2},
                                                        {"two", 2},    {"three", 3}, {"ten", 10}};
    std::vector<double> numbers;
    const Engine::Pattern word("[a-z]+|[0-9]+", true);
    for (const auto& match :
         word.All(GameCore::Features::Localization::TheTexts().Get(key, kInSmallLetters))) {
      const std::string& found = match.groups[0];
      if (std::isdigit(found[0])) numbers.push_back(std::stod(found));
      if (const auto known = words.find(found); known != words.end()) numbers.push_back(known->second);
    }
    return numbers;
  }

  Engine::World& Battle() { return *Game().BattleManager().World(); }
  double Money(CurrencyType type) { return Game().CurrencyManager().GetCurrencyAmount(type); }
  // What the battle pays for so much.
  double Paid(double amount) {
    const double before = Money(CurrencyType::Gold);
    Battle().Create(ECS::WaveReward{.Type = CurrencyType::Gold, .Amount = amount});
    run.Pass(0.2);
    return Money(CurrencyType::Gold) - before;
  }
  void SetEnemysHealth(double health) {
    Game().BattleManager().Enemy().Health = {.Hp = health, .MaxHp = health};
  }
  void Play(double seconds) {  // as smoothly as a phone does
    for (int frame = 0; frame < 60 * seconds; ++frame) {
      Engine::The<Engine::FrameLoop>().SimulateFrame(1.0 / 60);
    }
  }
};

TEST_F(PromisesTest, Boosters) {
  auto& boosters = Game().BoostersManager();
  SetEnemysHealth(1e12);

  const auto taps = Promised("Store/AUTO_TAP_DESCRIPTION");
  const auto count = [this] {
    return Game().StatisticManager().GetAhievementData(AchievementType::TapsCount);
  };
  boosters.ApplyBooster(Model::BoosterType::AutoTap);
  Play(10);
  EXPECT_NEAR(count(), 10 * taps.at(0), 2);
  run.Pass(60 * taps.at(1) - 10.5);
  const double nearlyAll = count();
  run.Pass(2);
  const double all = count();
  run.Pass(2);
  EXPECT_GT(all, nearlyAll) << "it ends too early";
  EXPECT_EQ(count(), all) << "it lasts too long";

  const auto speed = Promised("Store/TIME_WARP_DESCRIPTION");
  boosters.ApplyBooster(Model::BoosterType::SpeedUpTime);
  run.Pass(60 * speed.at(1) - 1);
  EXPECT_EQ(Game().TimeManager().TimeFactor(), speed.at(0));
  run.Pass(2);
  EXPECT_EQ(Game().TimeManager().TimeFactor(), 1);

  const auto gold = Promised("Store/LUCKY_CLOVER_DESCRIPTION");
  SetEnemysHealth(1e12);
  boosters.ApplyBooster(Model::BoosterType::GoldIncrease);
  run.Pass(60 * gold.at(1) - 1);
  EXPECT_EQ(Paid(100), 100 * gold.at(0));
  run.Pass(2);
  EXPECT_EQ(Paid(100), 100);
}

// What heroes learn when they evolve, as the text of each form says it.
TEST_F(PromisesTest, Evolutions) {
  enum Kind { PercentMore, PercentPoints, Times, Added };
  SetEnemysHealth(1e12);
  auto& tower = Game().TowerManager();
  tower.UpgradeUnit(0, 10);
  run.Pass(2);
  const auto damage = [this](ECS::Damage hit, ECS::Opponent opponent = ECS::Opponent::Unknown) {
    return [=, this] { return ECS::AllDamageModificators(Game(), &Battle(), opponent).Apply(hit); };
  };
  const auto lasts = [this](SkillType type) {
    return [=, this] {
      const Engine::Entity skill = Battle().Create(ECS::Ability{.Type = type, .Time = 100});
      run.Pass(10);
      const double passed = 100 - Battle().Get<ECS::Ability>(skill).Time;
      Battle().Delete(skill);
      return 10 / passed;
    };
  };
  const ECS::Damage hero{.Amount = 1000, .Source = ECS::DamageSourceType::Unit};
  const ECS::Damage tap{.Amount = 1000, .Source = ECS::DamageSourceType::Tap};
  const ECS::Damage chargedTap{.Amount = 1, .Source = ECS::DamageSourceType::Tap, .IsCharged = true};
  const ECS::Damage module{.Amount = 1000, .Source = ECS::DamageSourceType::Module};

  const struct {
    const char* key;
    Kind kind;
    std::function<double()> measure;
  } cases[] = {
      {"COMRADES", PercentMore, damage(hero)},
      {"HEROES_DAMAGE", PercentMore, damage(hero)},
      {"MODULES_DAMAGE", Times, damage(module)},
      {"BOSS_DAMAGE", Times, damage(hero, ECS::Opponent::Boss)},
      {"CROWD_DAMAGE", Times, damage(hero, ECS::Opponent::Ordinary)},
      {"CHARGED_TAP", Added, damage(chargedTap)},
      {"TAP_FROM_HEROES", PercentPoints, [&] { return damage(tap)() / tower.CalculateUnitsTotalDamage(); }},
      {"CRIT_CHANCE", PercentPoints, [this] { return ECS::SumOf<ECS::CritChanceModificator>(Battle()); }},
      {"CRIT_DAMAGE", Added, [this] { return ECS::SumOf<ECS::CritDamageModificator>(Battle()); }},
      {"FORGING", PercentPoints,
       [this] { return ECS::SumOf<ECS::ArtefactForgingChanceModificator>(Battle()); }},
      {"GOLD_ONLINE", PercentMore, [this] { return Paid(1000); }},
      {"GOLD_OFFLINE", Times, [this] { return Game().OfflineFarmManager().GetTotalModificator(); }},
      {"BOSS_HEALTH", PercentMore,
       [this] {
         Game().BattleManager().GoToBossWave();
         return -Game().BattleManager().Enemy().Health.MaxHp;
       }},
      {"DEATH_STRIKE_DURATION", Added, lasts(SkillType::DeathStrike2)},
      {"WAR_CRY_DURATION", Added, lasts(SkillType::WarCry3)},
      {"SKILL_COOLDOWN", PercentMore,
       [this] {
         const Engine::Entity rest = Battle().Create(ECS::AbilityCooldown{SkillType::WarCry3, 100});
         run.Pass(10);
         const double passed = 100 - Battle().Get<ECS::AbilityCooldown>(rest).Time;
         Battle().Delete(rest);
         return passed;
       }},
  };
  for (const Model::AbilityData& ability :
       Game().Configuration().GetConfig<Model::UnitAbilitiesConfig>()->abilities) {
    const auto tested =
        std::ranges::find(cases, ability.Key, [](const auto& each) { return std::string(each.key); });
    if (tested == std::end(cases)) continue;
    SetEnemysHealth(1e12);
    const double before = tested->measure();
    const Engine::Entity hero = Battle().Create();
    ECS::StoreModificator(Battle(), hero, ability.Type, ability.Value);
    const double after = tested->measure();
    Battle().Delete(hero);
    const double change = tested->kind == PercentMore     ? 100 * (after - before) / std::abs(before)
                          : tested->kind == PercentPoints ? 100 * (after - before)
                          : tested->kind == Times         ? after / before
                                                          : after - before;
    EXPECT_NEAR(change, Promised("Evolutions/" + ability.Key).at(0), 0.02 * std::abs(change)) << ability.Key;
  }
}

TEST_F(PromisesTest, Milestones) {
  auto& milestones = Game().TutorialQuestsManager();
  while (const auto& shown = milestones.CompletionData()) {
    const auto numbers = Promised(shown->Key);
    if (!numbers.empty()) EXPECT_EQ(shown->TargetValue, numbers[0]) << shown->Key;
    const CurrencyType prize = shown->RewardType;
    const double expected = Money(prize) + shown->RewardAmount;
    milestones.CompleteCurrentQuest();
    EXPECT_EQ(Money(prize), expected);
  }
}

// A row names its price, and what a hero does in a second.
TEST_F(PromisesTest, Heroes) {
  const auto open = [this](const std::string& name) -> const Engine::SceneObject& {
    Game().RouterService().GoTo(RoutKeys::Heroes::main);
    run.Pass(1);
    return *Engine::FindShown(name).at(0);
  };
  Game().CurrencyManager().AddCurrency(CurrencyType::Gold, 1e4);
  const std::string heroes[] = {"Hero1", "Hero2", "Hero3"};
  for (const std::string& name : {heroes[0], heroes[0], heroes[1], heroes[1], heroes[2]}) {
    const Engine::SceneObject& buy = open(name).GetPath("Buy");
    const std::string price = Engine::ShownText(buy.GetPath("Price"));
    const double gold = Money(CurrencyType::Gold);
    SetEnemysHealth(1e9);  // nobody pays meanwhile
    Tap(buy);
    EXPECT_EQ(Model::FormatExtensions::ToBigNumberFormat(gold - Money(CurrencyType::Gold)), price) << name;
    run.Pass(5);  // the tower grows, which closes the screen
  }
  double promised = 0;
  for (const std::string& name : heroes) {
    for (const auto& text : open(name).AllBelow<Engine::Text>()) {
      if (text->Object().Name() == "Value") promised += std::stod(Engine::ShownText(text->Object()));
    }
  }
  SetEnemysHealth(1e9);
  Play(30);
  EXPECT_NEAR((1e9 - Game().BattleManager().Enemy().Health.Hp) / 30, promised, 0.1 * promised);
}

// What stands on the shelves, but for what costs money.
TEST_F(PromisesTest, Store) {
  Game().RouterService().GoTo(RoutKeys::Store::main);
  run.Pass(1);
  const auto& store = Engine::The<Engine::Scenes>().FindFirst<UI::Store::StoreScreenController>()->Object();
  const struct {
    const char* item;
    std::int32_t id;
    CurrencyType pays;
  } cases[] = {{"FreeGift", 16, CurrencyType::BoosterTokens},
               {"AdGift", 15, CurrencyType::Crystals},
               {"ProGift", 21, CurrencyType::Crystals},
               {"LittleGold", 7, CurrencyType::Gold},
               {"MoreGold", 8, CurrencyType::Gold},
               {"MuchGold", 9, CurrencyType::Gold},
               {"BoosterTokens", 11, CurrencyType::BoosterTokens},
               {"ForgeTokens", 10, CurrencyType::ForgeTokens}};
  for (const auto& [item, id, pays] : cases) {
    const auto shelf = store.AllBelow<UI::Store::StoreItem>();
    const auto row = std::ranges::find(shelf, item, [](const auto& each) { return each->Object().Name(); });
    ASSERT_NE(row, shelf.end()) << item;
    const std::string amount = Engine::ShownText((*row)->Object().GetPath("Title"));
    const double before = Money(pays);
    Game().StoreManager().BuyShopItem(id);
    EXPECT_EQ(Model::FormatExtensions::ToBigNumberFormat(Money(pays) - before), amount) << item;
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield
