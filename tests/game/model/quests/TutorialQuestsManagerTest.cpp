#include <gtest/gtest.h>

#include "game/model/TestManagers.h"
#include "game/model/quests/TutorialQuestsManager.h"

namespace Quenvale::Emberfield::Model::TutorialQuests {
namespace {

TEST(TutorialQuestsManagerTest, GoesFromMilestoneToMilestone) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.questsConfig.quests = {
      {TutorialQuestType::KillBoss, 0, 3, CurrencyType::Crystals, 10, "BOSS"},
      {TutorialQuestType::BuyHero, 0, 1, CurrencyType::Crystals, 5, "HERO"},
      {TutorialQuestType::HeroesEvolved, 2, 1, CurrencyType::Crystals, 7, "A HERO TWICE"},
  };
  managers.StartAll();
  TutorialQuestsManager& quests = managers.quests;
  int updates = 0;
  quests.OnQuestUpdated.Add(quests, [&] { ++updates; });

  // Reached milestones come before the others.
  managers.tower.GetUnit(0).Level = 1;
  quests.UpdateCondition(TutorialQuestType::BuyHero);
  EXPECT_EQ(quests.CompletionData()->Key, "HERO");
  EXPECT_TRUE(quests.CompletionData()->IsReached());
  quests.CompleteCurrentQuest();
  EXPECT_EQ(quests.CompletionData()->Key, "BOSS");

  updates = 0;
  managers.battle.Stage().Number = 3;
  quests.UpdateCondition(TutorialQuestType::TapsCount);
  EXPECT_EQ(updates, 0) << "not asked for";
  managers.battle.Stage().Number = 4;
  quests.UpdateCondition(TutorialQuestType::KillBoss);
  EXPECT_EQ(quests.CompletionData()->CurrentValue, 3);
  EXPECT_EQ(updates, 1);

  // A milestone stays reached after a prestige, and after a restart.
  managers.battle.Stage().Number = 1;
  quests.UpdateCondition(TutorialQuestType::KillBoss);
  EXPECT_TRUE(quests.CompletionData()->IsReached());
  {
    TutorialQuestsManager restored(mediator);
    Restore(quests.YieldSave(), restored);
    EXPECT_TRUE(restored.CompletionData()->IsReached());
  }

  quests.CompleteCurrentQuest();
  std::vector<std::int32_t>& learnt = managers.tower.GetUnit(3).Abilities;
  for (const std::int32_t ability : {1, 2}) {
    EXPECT_FALSE(quests.CompletionData()->IsReached());
    learnt.push_back(ability);
    quests.UpdateCondition(TutorialQuestType::HeroesEvolved);
  }
  EXPECT_TRUE(quests.CompletionData()->IsReached());

  quests.CompleteCurrentQuest();
  EXPECT_FALSE(quests.CompletionData());
  EXPECT_THROW(quests.CompleteCurrentQuest(), std::logic_error);
  EXPECT_EQ(managers.currencies.GetCurrencyAmount(CurrencyType::Crystals), 22);
}

TEST(TutorialQuestsManagerTest, TheNearestOneIsShownNext) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.questsConfig.quests = {
      {TutorialQuestType::TapsCount, 0, 1, CurrencyType::Crystals, 1, "TAP"},
      {TutorialQuestType::KillBoss, 0, 100, CurrencyType::Crystals, 1, "FAR"},
      {TutorialQuestType::BoosterActivated, 0, 1, CurrencyType::Crystals, 1, "ONE PRESS"},
      {TutorialQuestType::KillBoss, 0, 30, CurrencyType::Crystals, 1, "NEAR"},
      {TutorialQuestType::RouletteSpin, 0, 1, CurrencyType::Crystals, 1, "ANOTHER PRESS"},
  };
  managers.StartAll();
  managers.battle.Stage().Number = 21;
  for (const char* next : {"TAP", "NEAR", "ONE PRESS", "ANOTHER PRESS", "FAR"}) {
    EXPECT_EQ(managers.quests.CompletionData()->Key, next);
    managers.quests.CompleteCurrentQuest();
  }
  EXPECT_FALSE(managers.quests.CompletionData());
}

TEST(TutorialQuestsManagerTest, RewardsOfAKindComeInTheOrderOfTheirCounts) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.questsConfig.quests = {
      {TutorialQuestType::KillBoss, 0, 20, CurrencyType::Crystals, 1, "20 BOSSES"},
      {TutorialQuestType::BuyHero, 0, 1, CurrencyType::Crystals, 1, "HERO"},
      {TutorialQuestType::KillBoss, 0, 15, CurrencyType::Crystals, 1, "15 BOSSES"},
      {TutorialQuestType::KillBoss, 0, 10, CurrencyType::Crystals, 1, "10 BOSSES"},
  };
  managers.StartAll();
  managers.tower.GetUnit(0).Level = 1;
  managers.battle.Stage().Number = 21;
  managers.quests.UpdateCondition(TutorialQuestType::KillBoss);
  for (const char* next : {"10 BOSSES", "15 BOSSES", "20 BOSSES", "HERO"}) {
    EXPECT_EQ(managers.quests.CompletionData()->Key, next);
    managers.quests.CompleteCurrentQuest();
  }
}

TEST(TutorialQuestsManagerTest, AnOlderSaveGetsWhatIsNewAndNothingTwice) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  auto& list = managers.questsConfig.quests;
  for (int i = 0; i < 37; ++i) {
    list.push_back({TutorialQuestType::KillBoss, 0, 500, CurrencyType::Crystals, 1, std::to_string(i)});
  }
  list.push_back({TutorialQuestType::JoinClan, 0, 1, CurrencyType::Crystals, 1, "CLAN"});
  managers.StartAll();

  struct Case {
    const char* save;
    const char* next;
    bool isReached;
    std::size_t left;
  };
  for (const Case& each :
       {Case{R"({"quest_index": 7, "is_reached": true})", "7", true, 31},
        Case{R"({"quest_index": 34, "is_reached": true})", "CLAN", true, 4},
        Case{R"({"quest_index": 35, "is_reached": false})", "35", false, 2},
        // The list has grown since, so the index alone doesn't tell what was reached.
        Case{R"({"quest_index": 36, "taken": ["0"], "is_reached": true})", "CLAN", true, 37},
        Case{R"({"quest_index": 36, "quest": "9", "taken": ["0"], "is_reached": true})", "9", true, 37},
        // No milestone was taken yet, but the second one is already reached.
        Case{R"({"quest_index": 1, "quest": "1", "taken": [], "is_reached": true})", "1", true, 38}}) {
    SCOPED_TRACE(each.save);
    TutorialQuestsManager restored(mediator);
    Restore(Engine::Json::Parse(each.save), restored);
    EXPECT_EQ(restored.CompletionData()->Key, each.next);
    EXPECT_EQ(restored.CompletionData()->IsReached(), each.isReached);
    std::size_t left = 0;
    for (; restored.CompletionData(); ++left) restored.CompleteCurrentQuest();
    EXPECT_EQ(left, each.left);
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model::TutorialQuests
