#include <memory>

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/GameScreenTest.h"
#include "navigation/router/RouterService.h"
#include "script/ScreenReport.h"

namespace Quenvale::Emberfield {
namespace {

using ::Emberfield::Services::Router::RoutKeys;

// The screen of the heroes, which stays open while the amulet changes what they do.
class HeroesOnTheScreen {
 public:
  explicit HeroesOnTheScreen(const std::filesystem::path& folder) : folder(folder) { Start(); }
  ~HeroesOnTheScreen() { EXPECT_EQ(game->errors, ""); }

  static Model::GameMediator& Game() { return Model::StartedGame::Get(); }
  std::string Damage() {
    game->Pass(0.5);
    return Engine::ShownText(*Engine::FindShown("Hero1/Texts/Value").at(0));
  }
  std::string DamageAfterARestart() {
    game->Leave();
    game.reset();
    Start();
    return Damage();
  }

 private:
  void Start() {
    game = std::make_unique<Model::StartedGame>(folder, time += 60);
    game->Pass(6);
    Game().RouterService().GoTo(RoutKeys::Heroes::main);
  }

  std::filesystem::path folder;
  double time = 0;
  std::unique_ptr<Model::StartedGame> game;
};

void BurnOut() {
  Engine::World& world = *Model::StartedGame::Get().BattleManager().World();
  world.Filter<ECS::AmuletModificator>().Each(
      [](Engine::Entity, ECS::AmuletModificator& charge) { charge.Data->LastTimeActivated -= 14400; });
}

TEST(AmuletTest, TheDamageOnTheScreenIsTheSameAfterARestart) {
  const ScratchFolder folder;
  HeroesOnTheScreen heroes(folder.path);
  heroes.Game().TowerManager().UpgradeUnit(0, 10);
  const std::string plain = heroes.Damage();

  heroes.Game().AmuletManager().ActivateAmuletPart(Model::AmuletPartType::Green, true);
  const std::string lit = heroes.Damage();
  EXPECT_NE(lit, plain);
  EXPECT_EQ(heroes.DamageAfterARestart(), lit);

  BurnOut();
  EXPECT_EQ(heroes.Damage(), plain);
  EXPECT_EQ(heroes.DamageAfterARestart(), plain);

  heroes.Game().AmuletManager().ActivateAmuletPart(Model::AmuletPartType::Green, true);
  heroes.Game().ResetState();
  const std::string anew = heroes.Damage();
  EXPECT_EQ(heroes.DamageAfterARestart(), anew);
  heroes.Game().TowerManager().UpgradeUnit(0, 10);
  EXPECT_EQ(heroes.Damage(), plain);
}

class AmuletScreenTest : public GameScreenTest {};

TEST_F(AmuletScreenTest, ABurningStoneCantBePaidAgain) {
  Game().RouterService().GoTo(RoutKeys::Amulet::main);
  run.Pass(2);
  auto& purse = Game().CurrencyManager();
  const double price = Game().AmuletManager().CalculatePrice(Model::AmuletPartType::Green);
  purse.AddCurrency(Model::CurrencyType::AmuletShards, 3 * price);
  const Engine::SceneObject& button = *Engine::FindShown("Content/Green/Light").at(0);
  Tap(button);
  Tap(button);
  run.Pass(3);
  Tap(button);
  EXPECT_EQ(purse.GetCurrencyAmount(Model::CurrencyType::AmuletShards), 2 * price);
  BurnOut();
  run.Pass(1);
  const double priceOfGrown = Game().AmuletManager().CalculatePrice(Model::AmuletPartType::Green);
  EXPECT_GT(priceOfGrown, price);
  Tap(button);
  EXPECT_EQ(purse.GetCurrencyAmount(Model::CurrencyType::AmuletShards), 2 * price - priceOfGrown);
}

}  // namespace
}  // namespace Quenvale::Emberfield
