#include "application/Random.h"
#include "core/clock/GameClockTest.h"
#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/TestManagers.h"
#include "game/model/artefacts/ArtefactsManager.h"

namespace Quenvale::Emberfield::Model::Artefacts {
namespace {

class ArtefactsManagerTest : public GameClockTest {
 protected:
  ArtefactsManagerTest() {
    Start();
    managers.StartAll();
  }
  // Counts the attempt, as ArtefactsManager::Forge does.
  bool Forge(std::initializer_list<double> draws) {
    for (const double draw : draws) Engine::The<Engine::Random>().Queue(draw);
    const bool isMade = artefacts.TryCreateArtefact(ArtefactSource::Token).has_value();
    managers.statistics.AddAchievementData(AchievementType::ForgeAttempts, 1);
    return isMade;
  }

  TestGameMediator mediator;
  TestManagers managers{mediator};
  ArtefactsManager& artefacts = managers.artefacts;
};

TEST_F(ArtefactsManagerTest, TheFirstAttemptSucceedsAndTheOthersByChance) {
  EXPECT_TRUE(Forge({}));
  EXPECT_TRUE(artefacts.Get(0, 2));
  EXPECT_FALSE(Forge({0.3f}));
  EXPECT_TRUE(Forge({0.29, 7, 1}));
  EXPECT_TRUE(Forge({0.29, 7, 1}));
  EXPECT_EQ(artefacts.Get(7, 1)->Level, 1);
  EXPECT_EQ(artefacts.Get(7, 1)->Amount, 1);

  Engine::World world;
  managers.battle.SetWorld(&world);
  world.Create(Emberfield::ECS::ArtefactForgingChanceModificator{0.25f});
  world.Create(Emberfield::ECS::ArtefactForgingChanceModificator{0.25f});
  EXPECT_TRUE(Forge({0.79, 7, 1}));
  EXPECT_EQ(artefacts.Get(7, 1)->Amount, 2);
  managers.battle.SetWorld(nullptr);
  EXPECT_EQ(managers.statistics.GetAhievementData(AchievementType::ArtifactsCreated), 4);
}

TEST_F(ArtefactsManagerTest, CopiesRaiseTheLevelAndWithItTheHerosDamage) {
  EXPECT_EQ(artefacts.GetArtefactsModificator(0), 0);
  Forge({});
  EXPECT_EQ(artefacts.GetArtefactsModificator(0), 0.5);
  for (int copies = 0; copies < 15; ++copies) Forge({0, 0, 2});
  const double left[] = {13, 10, 5, 0};
  for (int i = 0; i < std::ssize(left); ++i) {
    artefacts.UpgradeArtefact(0, 2);
    EXPECT_EQ(artefacts.Get(0, 2)->Amount, left[i]) << i;
    EXPECT_EQ(artefacts.Get(0, 2)->Level, i + 2);
    EXPECT_EQ(artefacts.CountUpgradable(), left[i] > 0);
    EXPECT_EQ(artefacts.GetArtefactsModificator(0), 0.5 + 0.25 * (i + 1));
  }
  Forge({0, 0, 0});
  EXPECT_EQ(artefacts.GetArtefactsModificator(0), 1.75) << "one level more";
  EXPECT_EQ(artefacts.GetArtefactValue(2, artefacts.GetData(0, 2), 1), 4.5);
  EXPECT_THROW(artefacts.UpgradeArtefact(3, 0), std::runtime_error);
}

TEST_F(ArtefactsManagerTest, TheFreeForgeComesBackAfterItsTime) {
  int changes = 0;
  const auto count = [&] { return artefacts.CheckCount(TabType::Store); };
  EXPECT_EQ(count(), 1);
  artefacts.UpdateTimer(ArtefactSource::Token);
  EXPECT_EQ(count(), 1);
  artefacts.UpdateTimer(ArtefactSource::Free);
  EXPECT_EQ(count(), 0);
  managers.currencies.AddCurrency(CurrencyType::ForgeTokens, 9);
  EXPECT_EQ(count(), 0) << "not enough for an attempt";
  managers.currencies.AddCurrency(CurrencyType::ForgeTokens, 1);
  EXPECT_EQ(count(), 1);
  managers.currencies.TakeCurrency(CurrencyType::ForgeTokens, 10);

  Pause(60);
  artefacts.UpdateTimer(ArtefactSource::Pro);
  Frame(1);
  ArtefactsManager restored(mediator);
  Restore(artefacts.YieldSave(), restored);
  EXPECT_GE(restored.ProForgeTime(), artefacts.FreeForgeTime() + 60);
  restored.OnActiveCounter.Add(restored, [&] { ++changes; });
  EXPECT_EQ(restored.CheckCount(TabType::Store), 0);
  Pause(50);
  Frame(1);
  Frame(1);
  EXPECT_EQ(restored.CheckCount(TabType::Store), 1);
  EXPECT_EQ(changes, 1);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model::Artefacts
