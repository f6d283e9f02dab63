#include "game/model/guidance/Attention.h"

#include "application/Random.h"
#include "core/clock/GameClockTest.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::Model {
namespace {

class AttentionTest : public GameClockTest {
 protected:
  AttentionTest() {
    Start();
    managers.StartAll();
  }
  void ForgeOneKind(int copies) {
    for (; copies > 0; --copies) {
      for (const double draw : {0.0, 0.0, 2.0}) Engine::The<Engine::Random>().Queue(draw);
      managers.artefacts.TryCreateArtefact(Artefacts::ArtefactSource::Token);
      managers.statistics.AddAchievementData(AchievementType::ForgeAttempts, 1);
    }
  }

  TestGameMediator mediator;
  TestManagers managers{mediator};
  Attention attention{mediator};
};

TEST_F(AttentionTest, WhatGrowsInTheForgeCallsOnceMoreAfterThePlayerHasLeft) {
  const auto badge = [this](bool isOpen) { return attention.CountUnseen(TabType::Modules, isOpen); };
  EXPECT_EQ(badge(false), 1) << "a free attempt";
  EXPECT_EQ(badge(true), 0);
  ForgeOneKind(4);
  EXPECT_EQ(badge(true), 0) << "he is there already";
  EXPECT_EQ(badge(false), 1) << "an artefact that can grow";
  EXPECT_EQ(badge(true), 0);
  EXPECT_EQ(badge(false), 0) << "which he has seen and does not want";
}

TEST_F(AttentionTest, StarsThatWereLeftCallAtTheNextStart) {
  managers.currencies.AddCurrency(CurrencyType::PrestigePoints, managers.relics.GetPurchasePrice());
  attention.Initialize();
  EXPECT_EQ(attention.CountUnseen(TabType::Relics, false), 1);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
