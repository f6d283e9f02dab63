#include <gtest/gtest.h>

#include "application/Application.h"
#include "core/rewards/BaseRewardController.h"
#include "core/rewards/RewardsFeature.h"
#include "scene/ObjectBuilder.h"
#include "scene/Scenes.h"
#include "widgets/Text.h"

namespace {

using namespace Quenvale::GameCore::Features::Rewards;

struct Gold final : IRewardWithAmount, IRewardWithId {
  explicit Gold(double amount) : amount(amount) {}
  const std::string& Type() const override { return type; }
  double Amount() const override { return amount; }
  double Multiplier() const override { return 2; }
  std::int32_t Id() const override { return 1; }

  std::string type = "gold";
  double amount;
};

class Game final : public IRewardsFactory, public IRewardsAdapter {
 public:
  std::shared_ptr<const IReward> CreateReward(const Engine::Json& data) override {
    return data.Has("gold") ? std::make_shared<Gold>(data["gold"].ToDouble()) : nullptr;
  }
  void TakeRewards(const RewardSet& rewardSet) override {
    for (const auto& reward : rewardSet.Rewards) {
      gold += dynamic_cast<const Gold&>(*reward).amount;
    }
  }
  double gold = 0;
};

class RewardsFeatureTest : public testing::Test {
 protected:
  Engine::Application application{Engine::Options{.headless = true}};
  RewardsCollections collections;
  RewardsFeatureConfig config{collections};
  RewardsFeature rewards{config};
};

TEST_F(RewardsFeatureTest, LeavesOutWhatTheGameDoesNotKnow) {
  const Engine::Json records = R"({"a": {"gold": 1}, "b": {"silver": 2}, "c": {"gold": 3}})";
  EXPECT_ANY_THROW(rewards.GenerateRewardsFromJson(records, RewardContext::QuestContext()));

  Game game;
  rewards.InitializeServices(game, game);
  const RewardSet set = rewards.GenerateRewardsFromJson(records, RewardContext::QuestContext());
  EXPECT_EQ(set.Rewards.size(), 2u);
  rewards.TakeRewards(set);
  EXPECT_EQ(game.gold, 4);
}

TEST_F(RewardsFeatureTest, FindsTheLookOfAReward) {
  collections.rewardCollections = {
      {"gold", {.viewType = "plain"}, {{.viewType = "small"}, {.viewType = "large"}}},
      {"gold", {}, {{.viewType = "huge"}}},
      {"gems", {}, {}}};
  const Gold gold(1);
  EXPECT_EQ(rewards.GetRewardViewConfig(gold)->viewType, "plain");
  EXPECT_EQ(rewards.GetRewardViewConfig(gold, "large")->viewType, "large");
  EXPECT_EQ(rewards.GetRewardViewConfig(gold, "huge"), nullptr) << "only the first collection counts";
  config.rewardsCollections = {};
  EXPECT_EQ(rewards.GetRewardViewConfig(gold), nullptr);
}

TEST_F(RewardsFeatureTest, ShowsTheRewardInItsView) {
  Engine::SceneObject& view =
      Engine::The<Engine::Scenes>().Active().AddObject("view", Engine::SceneObject::Kind::Rect);
  view.SetActive(false);
  Engine::ObjectBuilder builder("view", view);
  builder.Build(Engine::Json::Parse(R"({
      "components": [{"NumericRewardController": {"countLabel": "count", "questionMarkGraphics": "mark"}},
                     {"IdRewardController": {"icons": ["first", "second"]}}],
      "children": [{"name": "count", "components": [{"Text": {}}]}, {"name": "mark"},
                   {"name": "first"}, {"name": "second", "active": false}]})"),
                view);
  builder.Finish();
  view.SetActive(true);

  for (const auto& controller : view.All<BaseRewardController>()) {
    controller->SetReward(std::make_shared<Gold>(750), {});
  }
  EXPECT_EQ(view.GetPath("count").Get<Engine::Text>().GetText(), "1.5k");
  EXPECT_FALSE(view.GetPath("mark").IsActive());
  EXPECT_FALSE(view.GetPath("first").IsActive()) << "it was shown for an earlier reward";
  EXPECT_TRUE(view.GetPath("second").IsActive());
}

}  // namespace
