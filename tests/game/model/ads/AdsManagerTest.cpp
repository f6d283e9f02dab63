#include <gtest/gtest.h>

#include "frame/FrameLoop.h"
#include "frame/TaskSource.h"
#include "game/model/TestManagers.h"
#include "game/model/ads/AdsManager.h"
#include "monetisation/ads/IRewardedAds.h"

namespace Quenvale::Emberfield::Model::Ads {
namespace {

using GameCore::Block;
using GameCore::FailBlock;

// Ads that load, and end, when the test says so.
class FakeAds final : public GameCore::Feature, public GameCore::Features::Ads::IRewardedAds {
 public:
  FakeAds() : Feature(GameCore::FeatureDependencyType::Ads, "Ads") {}

  bool IsRewardedAdsAvailable() const override { return isLoaded; }
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override {
    isLoaded = co_await load;
    co_return isLoaded;
  }
  void ShowRewarded(Block<std::string>, Block<std::string> onSuccess, Block<> onSkip, Block<>,
                    FailBlock onFail, const std::string& source) override {
    shown += source + " ";
    if (!isLoaded) return onFail(-2, "nothing loaded");
    success = std::move(onSuccess);
    skip = std::move(onSkip);
  }

  Engine::TaskSource<bool> load;
  bool isLoaded = false;
  std::string shown;
  Block<std::string> success;
  Block<> skip;
};

class AdsManagerTest : public testing::Test {
 protected:
  void Start(bool withAds) {
    if (withAds) {
      std::vector<std::unique_ptr<GameCore::Feature>> features;
      features.push_back(std::make_unique<FakeAds>());
      auto& storage = Engine::The<GameCore::QVGCInstance>().features;
      storage = std::make_unique<GameCore::FeatureStorage>(std::move(features));
      ads = storage->FindFeature<FakeAds>();
    }
    Model::Start(manager);
  }
  void Ask(AdsRequester requester) {
    manager.ShowAds(
        requester, [this] { story += "success "; }, [this] { story += "skip "; },
        [this](std::int64_t, const std::string&) { story += "fail "; });
  }
  void Frame() { Engine::The<Engine::FrameLoop>().Frame(); }

  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers{mediator};
  AdsManager manager{mediator};
  FakeAds* ads = nullptr;
  std::string story;
};

TEST_F(AdsManagerTest, ShowsOneAdAtATime) {
  Start(true);
  ads->isLoaded = true;
  Ask(AdsRequester::LuckyWheel);
  Ask(AdsRequester::Store);
  EXPECT_EQ(ads->shown, "roulette ");
  EXPECT_EQ(std::exchange(story, ""), "fail ");
  ads->success("network");
  Ask(AdsRequester::Store);
  ads->skip();
  EXPECT_EQ(std::exchange(story, ""), "success skip ");
  EXPECT_EQ(managers.statistics.GetAhievementData(AchievementType::AdsWatched), 1) << "the one that paid";

  manager.ShowAds(AdsRequester::LuckyWheel, {}, {},
                  [this](std::int64_t code, const std::string&) { story += std::to_string(code); });
  ads->skip();
  EXPECT_EQ(story, "-1") << "who doesn't ask about skips";
}

TEST_F(AdsManagerTest, AFailureLeavesTheWayFreeForTheNextOne) {
  Start(true);
  Engine::Detach(manager.TryToLoadAds());  // another caller's request
  Ask(AdsRequester::MegaBoost);
  Frame();
  EXPECT_EQ(story, "");
  ads->load.SetError("no network");
  Frame();
  Frame();
  EXPECT_EQ(std::exchange(story, ""), "fail ");

  ads->isLoaded = true;
  Ask(AdsRequester::Default);
  EXPECT_EQ(std::exchange(story, ""), "fail ");
  Ask(AdsRequester::MegaBoost);
  ads->success("network");
  EXPECT_EQ(story, "success ");
  manager.ChangeAdsAvailable(false);
  EXPECT_FALSE(manager.AdsAvailable());
}

TEST_F(AdsManagerTest, WithoutAdsEachRequestFails) {
  Start(false);
  Ask(AdsRequester::Store);
  Ask(AdsRequester::Store);
  EXPECT_EQ(story, "fail fail ");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model::Ads
