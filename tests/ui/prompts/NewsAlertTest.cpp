#include "core/rewards/RewardsFeature.h"
#include "persistence/update/AppUpdateFeature.h"
#include "persistence/update/AppUpdateNewsAlert.h"
#include "ui/GameUiTest.h"

namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features::CoreDefaults;
using namespace Quenvale::GameCore::Features::Rewards;
using namespace Quenvale::GameCore::Features::AppUpdate;

struct Gift final : IReward {
  std::string type = "gift";
  const std::string& Type() const override { return type; }
};

struct Purse final : IRewardsAdapter, IRewardsFactory {
  int taken = 0;
  void TakeRewards(const RewardSet& set) override { taken += static_cast<int>(set.Rewards.size()); }
  std::shared_ptr<const IReward> CreateReward(const Engine::Json&) override {
    return std::make_shared<Gift>();
  }
};

RewardsCollections noLooks;
const RewardsFeatureConfig rewardsConfig{noLooks};
const AppUpdateFeatureConfig updateConfig;

class NewsAlertTest : public GameUiTest {
 protected:
  NewsAlertTest()
      : GameUiTest({[] { return std::make_unique<RewardsFeature>(rewardsConfig); },
                    [] { return std::make_unique<AppUpdateFeature>(updateConfig); }}) {
    features.GetFeature<RewardsFeature>().InitializeServices(purse, purse);
    StartFeatures();
  }
  void ShowNews(int rewardCount) {
    alerts->AddAlert(std::make_shared<AppUpdateNewsAlert>(
        "header", "description", std::vector<std::string>{"a", "b"},
        RewardSet{{}, std::vector<std::shared_ptr<const IReward>>(rewardCount, std::make_shared<Gift>())}));
    Pass(1);
  }
  Purse purse;
};

TEST_F(NewsAlertTest, TheBackKeyLosesNoReward) {
  ShowNews(2);
  PressBack();
  Pass(1);
  EXPECT_EQ(purse.taken, 2);
  EXPECT_TRUE(alerts->IsHasAnyAlert());
  PressBack();
  Pass(1);
  EXPECT_EQ(purse.taken, 2);
  EXPECT_FALSE(alerts->IsHasAnyAlert());

  ShowNews(0);
  PressBack();
  Pass(1);
  EXPECT_FALSE(alerts->IsHasAnyAlert());
}

TEST_F(NewsAlertTest, WhoLeavesBeforeHeTakesTheRewardsFindsThemAgain) {
  auto& update = features.GetFeature<AppUpdateFeature>();
  const Engine::Json ofEarlierVersion = Engine::Json::Object({{"bundle_ver", "0.5"}});
  update.PrepareFromSave(ofEarlierVersion);
  features.GetFeature<CoreDefaultsFeature>().ConnectWithGame(nullptr, nullptr);
  Pass(1);
  EXPECT_EQ(update.GenerateSaveData(), ofEarlierVersion);
  PressBack();
  EXPECT_EQ(purse.taken, 2);
  EXPECT_NE(update.GenerateSaveData(), ofEarlierVersion);
}

}  // namespace
