#include "game/model/guidance/Attention.h"

#include "application/Random.h"
#include "core/clock/GameClockTest.h"
#include "game/model/TestManagers.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/wheel/LuckyWheelManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

class AttentionTest : public GameClockTest {
 protected:
  AttentionTest() {
    Start();
    managers.StartAll();
    mediator.luckyWheelManager = &wheel;
    mediator.storeItemManager = &gifts;
    Model::Start(attention);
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
  LuckyWheel::LuckyWheelManager wheel{mediator};
  StoreItemManager gifts{mediator};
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
  Attention next(mediator);
  Model::Start(next);
  EXPECT_EQ(next.CountUnseen(TabType::Relics, false), 1);
}

TEST_F(AttentionTest, WhatWasLetBeCallsOnceMoreAfterALostFight) {
  managers.currencies.AddCurrency(CurrencyType::PrestigePoints, managers.relics.GetPurchasePrice());
  EXPECT_EQ(attention.CountUnseen(TabType::Relics, true), 0);
  managers.battle.GoToBossWave();
  EXPECT_EQ(attention.CountUnseen(TabType::Relics, false), 0);
  managers.battle.ResetStage(true);
  EXPECT_EQ(attention.CountUnseen(TabType::Relics, false), 1);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
