#include <gtest/gtest.h>

#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Towers.h"
#include "game/model/bootstrap/StartedGame.h"
#include "support/ScratchFolder.h"

namespace Quenvale::Emberfield::Model {
namespace {

TEST(BattlePlay, APlayerWhoTapsBeatsTheFirstBossAndHisHeroesGoOnWithoutHim) {
  const ScratchFolder folder;
  StartedGame run(folder.path);
  run.Pass(5);
  for (int i = 0; i < 300; ++i) {
    Engine::The<Engine::Input>().Press(0, {760, 1220});
    run.Pass(0.1);
    Engine::The<Engine::Input>().Release(0, {760, 1220});
    run.Pass(0.1);
  }
  GameMediator& game = run.Get();
  const auto gold = [&] { return game.CurrencyManager().GetCurrencyAmount(CurrencyType::Gold).Value(); };
  EXPECT_GT(game.BattleManager().StageNumber(), 1);
  EXPECT_GT(gold(), 0);

  game.TowerManager().UpgradeUnit(0, 20);
  const double before = gold();
  run.Pass(30);
  EXPECT_GT(gold(), before);
  EXPECT_EQ(run.errors, "");
}

TEST(BattlePlay, AFullTowerUsesAllItsSkillsAndIsEmptyAfterThePrestige) {
  using Emberfield::ECS::Enemy;
  using Emberfield::ECS::Module;
  using Emberfield::ECS::TowerUnit;
  const ScratchFolder folder;
  StartedGame run(folder.path);
  run.Pass(5);
  GameMediator& game = run.Get();
  Engine::World& world = *game.BattleManager().World();
  for (int slot = 0; slot < 8; ++slot) game.TowerManager().UpgradeUnit(slot, 5);
  for (const int id : {1, 2, 3}) game.TowerManager().UpgradeModule(id, 1);
  run.Pass(20);  // the floors grow
  EXPECT_EQ(world.Filter<TowerUnit>().Count(), 8u);
  EXPECT_EQ(world.Filter<Module>().Count(), 3u);

  auto& skills = game.AbilitiesManager();
  skills.ApplyFirstAbility({-300, 300});
  skills.ApplySecondAbility();
  skills.ApplyThirdAbility({-300, 300});
  skills.ApplyFourthAbility();
  skills.ApplyFifthAbility();
  skills.ApplySixthAbility();
  run.Pass(2);
  EXPECT_EQ(world.Filter<TowerUnit>().Count(), 9u) << "one is summoned";

  game.ResetState();
  run.Pass(5);
  EXPECT_EQ(world.Filter<TowerUnit>().Count() + world.Filter<Module>().Count(), 0u);
  EXPECT_EQ(world.Filter<Enemy>().Count(), 1u);
  EXPECT_EQ(game.BattleManager().WaveNumber(), 1) << "the old heroes fight no more";
  EXPECT_EQ(run.errors, "");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
