#include "core/clock/ChronometerFeature.h"
#include "core/rewards/RewardsFeature.h"
#include "script/ScreenReport.h"
#include "shelf/quests/QuestsFeature.h"
#include "shelf/quests/model/BaseQuestBlock.h"
#include "shelf/quests/model/DefaultQuest.h"
#include "shelf/quests/model/QuestBlocksKeysState.h"
#include "shelf/quests/screen/QuestTabButton.h"
#include "support/FakeGameAdapter.h"
#include "ui/GameUiTest.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

using Chronometer::TimeModule;
using Engine::Json;

constexpr std::int64_t kDay = 86400;

// A game with quests of the test's choice. A payment succeeds when the test calls `pay`.
class TestGame final : public FakeGameAdapter, public IGameQuestsModule, public IQuestsServiceCollection {
 public:
  double crystals = 100;
  Block<> pay;
  std::vector<std::shared_ptr<const IQuestBlockConfig>> configs;
  bool knowsBlocks = true;

  void Offer(const char* blocks) {
    configs = DefaultQuestsConfigsFactory().CreateBlockConfigs(Json::Parse(blocks));
  }

  void PrepareForSpendHardCurrency(double, Block<> onSuccess, FailBlock) override { pay = onSuccess; }
  void SpendHardCurrency(double amount, PlaceOfSpendResources) override { crystals -= amount; }

  const DefaultQuestsFeatureParams& FeatureParams() const override { return params; }
  const std::vector<std::shared_ptr<const IQuestBlockConfig>>& QuestBlockConfigs() const override {
    return configs;
  }
  std::string GetQuestLocalization(const IQuest& quest) const override { return quest.Id(); }
  void GoToRequest(const IQuest&) override {}

  IQuestsServiceCollection* ServiceCollection() override { return this; }
  IQuestConfigsFactory* QuestConfigsFactory() override { return nullptr; }
  IQuestsFactory* QuestsFactory() override { return knowsBlocks ? nullptr : &ignorant; }
  IQuestsActivationVerifier* ActivationVerifier() override { return nullptr; }
  IQuestsLifetimeManager* LifetimeManager() override { return nullptr; }

 private:
  struct : IQuestsFactory {
    std::shared_ptr<IQuest> CreateQuest(const std::shared_ptr<const IQuestConfig>&) override {
      return nullptr;
    }
    std::shared_ptr<IQuestBlock> CreateBlock(const IQuestBlockConfig&) override { return nullptr; }
  } ignorant;
  DefaultQuestsFeatureParams params{.ResetPrice = 60};
};

// Writes down what was paid.
class TestRewards final : public Rewards::IRewardsFactory, public Rewards::IRewardsAdapter {
 public:
  std::string paid;

  std::shared_ptr<const Rewards::IReward> CreateReward(const Json& data) override {
    auto reward = std::make_shared<Reward>();
    reward->type = data.ToString();
    return reward;
  }
  void TakeRewards(const Rewards::RewardSet& set) override {
    for (const auto& reward : set.Rewards) paid += reward->Type() + " ";
  }

 private:
  struct Reward final : Rewards::IRewardWithAmount {
    std::string type;
    const std::string& Type() const override { return type; }
    double Amount() const override { return 1; }
    double Multiplier() const override { return 1; }
  };
};

// Settings have to exist before the features that refer to them.
struct QuestsSettings {
  Chronometer::ChronometerFeatureConfig clockConfig;
  Rewards::RewardsFeatureConfig rewardsConfig;
  QuestsFeatureConfig questsConfig;
};

class QuestsTest : public QuestsSettings, public GameUiTest {
 protected:
  QuestsTest()
      : GameUiTest({[&clockConfig = clockConfig] {
                      return std::make_unique<Chronometer::ChronometerFeature>(
                          clockConfig, Engine::The<QVGCInstance>().appEvents);
                    },
                    [&config = rewardsConfig] { return std::make_unique<Rewards::RewardsFeature>(config); },
                    [&config = questsConfig] { return std::make_unique<QuestsFeature>(config); }}) {
    Engine::ReadStrictly(Json::Object({{"viewConfig", "host/quests"}}), questsConfig, "test");
    Engine::ReadStrictly(Json::Object({{"rewardsCollections", "host/rewards"}}), rewardsConfig, "test");
    screensConfig.coreScreens.corePanels.fragmentsPanel = Engine::Template("core/FragmentsPanel");
    screensConfig.coreScreens.coreFragments.quests = Engine::Template("quests/Page");
    SetTime(100 * kDay);
    StartFeatures();
    features.GetFeature<Rewards::RewardsFeature>().InitializeServices(rewards, rewards);
    quests.OnCheckTimerUpdated.Add(
        *alerts, [this](const auto& ids) { renewed.insert(renewed.end(), ids.begin(), ids.end()); });
  }

  void Play(const char* blocks) {
    game.Offer(blocks);
    quests.InitializeServices(game);
    Connect(game);
  }
  void OpenPage() {
    EXPECT_TRUE(screens->CoreScreensSystem().OpenFragment(Screens::CoreFragmentKind::Quests));
    Pass(1);
  }

  static std::string ShownParts() {
    std::string shown;
    for (const char* part : {"Content/Quest", "Timer", "ChestPanel"}) {
      if (!Engine::FindShown(part).empty()) shown += std::string(part) + ' ';
    }
    return shown;
  }

  void Tick() {
    auto& clock = features.GetFeature<Chronometer::ChronometerFeature>();
    clock.Ticked.Raise(clock, {1, 0, TimeModule::TotalTime(), false});
  }

  std::shared_ptr<IQuest> Find(const std::string& blockId, const std::string& questId) const {
    const auto block = quests.FindBlock(blockId);
    for (const auto& quest : block->ActiveQuests()) {
      if (quest->Id() == questId) return quest;
    }
    return nullptr;
  }
  std::string ActiveIn(const std::string& blockId) const {
    std::string ids;
    for (const auto& quest : quests.FindBlock(blockId)->ActiveQuests()) ids += quest->Id() + " ";
    return ids;
  }
  static std::int32_t Keys(const std::string& blockId) {
    return Engine::The<QuestBlocksKeysState>().GetBlockKeys(blockId).value_or(0);
  }

  TestGame game;
  TestRewards rewards;
  std::vector<std::string> renewed;
  QuestsFeature& quests = features.GetFeature<QuestsFeature>();
};

constexpr const char* kChain = R"({ "main_quests": { "quests": [
    { "id": "a", "type": "gold", "max_progress_value": 10, "keys_amount": 2, "rewards": ["gold"] },
    { "id": "b", "type": "gold", "max_progress_value": 5, "previous_id": "a" } ],
  "chest": { "keys_amount_to_complete": 2, "rewards": ["crystals"] } } })";
constexpr const char* kPack = R"({ "daily_pack": { "time_duration": 100, "random_quests_count": 2,
  "can_user_reset": true, "quests": [
    { "id": "a", "type": "gold", "max_progress_value": 1, "keys_amount": 2, "rewards": ["gold"] },
    { "id": "b", "type": "gold", "max_progress_value": 5 },
    { "id": "c", "type": "gold", "max_progress_value": 5 } ], "chest": {} } })";

TEST_F(QuestsTest, KeepsTheSavedOnesUntilTheGameHasBroughtItsOwn) {
  const Json saved = Json::Parse(R"({ "blocks": { "main_quests": { "chest_state": { "reward_taken": false },
      "data": { "b": { "progress_value": 4, "reward_taken": false } },
      "state": { "quests_activated": false, "completed_quests": ["a"] } } }, "keys_state": { "main_quests": 3 } })");
  quests.PrepareFromSave(saved);
  EXPECT_EQ(quests.GenerateSaveData(), saved);
  Connect(game);
  EXPECT_EQ(quests.GenerateSaveData(), saved) << "a game without quests loses none";

  game.Offer(kChain);
  quests.InitializeServices(game);
  EXPECT_EQ(ActiveIn("main_quests"), "b ");
  EXPECT_EQ(Keys("main_quests"), 3);
  EXPECT_EQ(quests.GenerateSaveData(), saved);
}

TEST_F(QuestsTest, PaysEachQuestAndItsChestOnceAndLetsTheNextOneCome) {
  Play(kChain);
  const auto quest = Find("main_quests", "a");
  const auto chest = quests.FindBlock("main_quests")->QuestBlockChest();
  quests.UpdateQuest("a", std::int64_t{9});
  quests.TakeReward(quest);
  quests.TakeChestReward(chest, "main_quests");
  EXPECT_EQ(rewards.paid, "");
  quests.UpdateQuest("a", std::int64_t{1});
  quests.TakeReward(quest);
  quests.TakeReward(quest);
  EXPECT_EQ(ActiveIn("main_quests"), "b ");
  quests.TakeChestReward(chest, "main_quests");
  quests.TakeChestReward(chest, "main_quests");
  EXPECT_EQ(rewards.paid, "gold crystals ");
  EXPECT_EQ(Keys("main_quests"), 0);
}

TEST_F(QuestsTest, BooksAQuestInItsOwnBlockAlsoWhenAnotherHasTheSameId) {
  Play(R"({ "event_quests": { "quests": [{ "id": "a", "type": "gold", "max_progress_value": 1 }] },
            "main_quests": { "quests": [{ "id": "a", "type": "gold", "max_progress_value": 1 }] } })");
  const auto quest = Find("main_quests", "a");
  dynamic_cast<DefaultQuest&>(*quest).UpdateProgress(1);
  quests.TakeReward(quest);
  EXPECT_TRUE(quests.FindBlock("main_quests")->IsQuestCompleted("a"));
  EXPECT_FALSE(quests.FindBlock("event_quests")->IsQuestCompleted("a"));
}

TEST_F(QuestsTest, APackBeginsAnewWhenItsTimeIsOverAndItsKeysStay) {
  Play(kPack);
  EXPECT_EQ(ActiveIn("daily_pack"), "a b ") << "without weights the first ones come";
  const auto quest = Find("daily_pack", "a");
  quests.UpdateQuest("a", std::int64_t{1});
  SetTime(100 * kDay + 99);
  Tick();
  EXPECT_TRUE(renewed.empty());

  // A reward taken just when the pack ends is paid, and listeners hear of new quests.
  SetTime(100 * kDay + 100);
  quests.TakeReward(quest);
  EXPECT_EQ(rewards.paid, "gold ");
  EXPECT_EQ(renewed, std::vector<std::string>{"daily_pack"});
  EXPECT_NE(Find("daily_pack", "a"), quest);
  EXPECT_EQ(Keys("daily_pack"), 2);
  Tick();
  EXPECT_EQ(renewed.size(), 1u);
  SetTime(100 * kDay + 200);
  Tick();
  EXPECT_EQ(renewed.size(), 2u);
}

TEST_F(QuestsTest, WhatCantBeginAnewCostsNothing) {
  const struct {
    const char* name;
    std::function<void()> happensMeanwhile;
    std::int64_t error;
  } cases[] = {
      {"nothing", [] {}, 0},
      {"its time was over", [this] { SetTime(TimeModule::TotalTime() + 100), Tick(); }, -1},
      {"the game makes no more blocks", [this] { game.knowsBlocks = false; }, -3},
      {"the game doesn't offer it any more", [this] { game.configs.clear(); }, -2},
  };
  Play(kPack);
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    const double before = game.crystals = 100;
    std::int64_t error = 0;
    bool succeeded = false;
    const auto block = quests.FindBlock("daily_pack");
    quests.ProcessResetBlock(
        block, [&] { succeeded = true; }, [&](std::int64_t code, const auto&) { error = code; });
    each.happensMeanwhile();
    const auto present = quests.FindBlock("daily_pack");
    game.pay();
    EXPECT_EQ(error, each.error);
    EXPECT_EQ(succeeded, error == 0);
    EXPECT_EQ(game.crystals, succeeded ? before - 60 : before);
    EXPECT_EQ(quests.FindBlock("daily_pack") == present, !succeeded);
  }
}

// ---- The screen

TEST_F(QuestsTest, TabsStandInTheirOrderWhateverWaitsBehindThem) {
  const auto order = [] {
    std::string shown;
    for (const auto& tab : Engine::FindShown("Board").at(0)->AllBelow<QuestTabButton>()) {
      shown += tab->BlockId() + " ";
    }
    return shown;
  };
  const char* const blocks =
      R"({ "week_pack": { "order": 1, "time_duration": 100 }, "event_quests": {}, "main_quests": { "order": 2 } })";
  Play(blocks);
  OpenPage();
  EXPECT_EQ(order(), "event_quests week_pack main_quests ");

  // The game takes two blocks away for a while. The page shows no tab for a single block.
  const auto update = [&](const char* offered) {
    game.Offer(offered);
    SetTime(TimeModule::TotalTime() + 100);
    Tick();
  };
  Tap(*Engine::FindShown("Tabs/Tab[1]").at(0));
  update(R"({ "week_pack": { "order": 1, "time_duration": 100 } })");
  EXPECT_EQ(order(), "");
  update(blocks);
  EXPECT_EQ(order(), "event_quests week_pack main_quests ");
}

TEST_F(QuestsTest, ATabWhoseBlockIsGoneIsEmpty) {
  Play(kPack);
  OpenPage();
  EXPECT_EQ(ShownParts(), "Content/Quest Timer ChestPanel ");
  game.knowsBlocks = false;
  SetTime(TimeModule::TotalTime() + 100);
  Tick();
  Pass(1);
  EXPECT_EQ(ShownParts(), "");
}

TEST_F(QuestsTest, APageWithoutAnyBlockIsEmptyToo) {
  Play("{}");
  OpenPage();
  EXPECT_EQ(ShownParts(), "");
}

TEST_F(QuestsTest, ABlockThatNothingFollowsGoesOnWithoutATimer) {
  Play(kPack);
  OpenPage();
  game.configs.clear();
  SetTime(TimeModule::TotalTime() + 101);
  Tick();
  Pass(1);
  EXPECT_EQ(ShownParts(), "Content/Quest ChestPanel ");
}

TEST_F(QuestsTest, AChestThatWasTakenForGoodStaysClosed) {
  Play(
      R"({ "main_quests": { "quests": [{ "id": "a", "type": "gold", "max_progress_value": 1, "keys_amount": 1 }],
                             "chest": { "reset_after_complete": false } } })");
  quests.UpdateQuest("a", std::int64_t{1});
  quests.TakeReward(Find("main_quests", "a"));
  const auto chestIsOpen = [this] {
    OpenPage();
    Pass(2);
    const bool isOpen = !Engine::FindShown("Handle/Down").empty();
    PressBack();
    Pass(1);
    return isOpen;
  };
  EXPECT_TRUE(chestIsOpen());
  quests.TakeChestReward(quests.FindBlock("main_quests")->QuestBlockChest(), "main_quests");
  EXPECT_FALSE(chestIsOpen());
}

TEST_F(QuestsTest, TheAlertWaitsForThePaymentUnlessItsBlockBeginsAnewByItself) {
  Play(kPack);
  quests.ShowResetQuestsAlert(quests.FindBlock("daily_pack"));
  Pass(1);
  const auto isShown = [] { return !Engine::FindShown("QuestsResetAlert").empty(); };
  Tap(*Engine::FindShown("Panel/Buy").at(0));
  PressBack();
  Pass(1);
  EXPECT_TRUE(isShown());
  SetTime(TimeModule::TotalTime() + 100);
  Tick();
  Pass(1);
  EXPECT_FALSE(isShown());
  game.pay();
  EXPECT_EQ(game.crystals, 100);
}

// Gold comes in while the player looks at the quests.
TEST_F(QuestsTest, ProgressLeavesTheChestAsThePlayerHasPutIt) {
  Play(kChain);
  OpenPage();
  const auto& button = *Engine::FindShown("Body/ShowRewards").back();
  Tap(*Engine::FindShown("Sheet/Handle").at(0));
  Pass(1);
  quests.UpdateQuest("a", std::int64_t{1});
  Pass(1);
  ASSERT_TRUE(Engine::FindTapPoint(button));

  Tap(button);
  Pass(1);
  quests.UpdateQuest("a", std::int64_t{1});
  const auto rewardsAreShown = [] { return !Engine::FindShown("Sheet/Content/Rewards").empty(); };
  EXPECT_TRUE(rewardsAreShown());
  // A long press on the same button closes the rewards, too.
  const Engine::Vector2 point = Engine::AreaOnScreen(button).Center();
  Engine::The<Engine::Input>().Press(0, point);
  Pass(1);
  Engine::The<Engine::Input>().Release(0, point);
  Pass(1);
  EXPECT_FALSE(rewardsAreShown());
}

TEST_F(QuestsTest, RewardsThatWereOpenedStayUntilTheNextTouch) {
  Play(kChain);
  OpenPage();
  const auto rewardsAreShown = [] { return !Engine::FindShown("Quest/Rewards").empty(); };
  EXPECT_TRUE(rewardsAreShown()) << "for a moment";
  // Opens the rewards while they still show by themselves.
  Tap(*Engine::FindShown("Quest/Body/ShowRewards").at(0));
  Pass(3);
  EXPECT_TRUE(rewardsAreShown());
  Tap(*Engine::FindShown("Container/Title").at(0));
  Pass(1);
  EXPECT_FALSE(rewardsAreShown());
}

TEST_F(QuestsTest, ATouchThatOpensTheNextRewardsClosesTheseAndTheNextOneClosesThoseHoweverLongItIs) {
  Play(
      R"({ "main_quests": { "quests": [{ "id": "a", "type": "gold", "max_progress_value": 10, "rewards": ["gold"] },
                                        { "id": "b", "type": "gold", "max_progress_value": 5, "rewards": ["gold"] }] } })");
  OpenPage();
  Pass(2);
  const auto touch = [this](const Engine::SceneObject& button, double seconds) {
    const Engine::Vector2 point = Engine::AreaOnScreen(button).Center();
    Engine::The<Engine::Input>().Press(0, point);
    Pass(seconds);
    Engine::The<Engine::Input>().Release(0, point);
    Pass(1);
    return Engine::FindShown("Rewards/Strip").size();
  };
  const auto buttons = Engine::FindShown("Body/ShowRewards");
  ASSERT_EQ(buttons.size(), 2u);
  for (const double seconds : {0.0, 0.05}) {  // 0 is a touch within one frame
    SCOPED_TRACE(seconds);
    EXPECT_EQ(touch(*buttons[0], seconds), 1u);
    EXPECT_EQ(touch(*buttons[1], seconds), 1u);
    EXPECT_EQ(touch(*buttons[1], 1), 0u);
    EXPECT_EQ(touch(*buttons[0], seconds), 1u);
    EXPECT_EQ(touch(*Engine::FindShown("Container/Title").at(0), seconds), 0u);
  }
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Quests
