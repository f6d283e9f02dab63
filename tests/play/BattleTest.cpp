#include <gtest/gtest.h>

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

}  // namespace
}  // namespace Quenvale::Emberfield::Model
