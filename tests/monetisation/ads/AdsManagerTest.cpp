#include <gtest/gtest.h>

#include <memory>
#include <utility>

#include "application/Application.h"
#include "core/resources/ResourceUnloadManager.h"
#include "frame/FrameLoop.h"
#include "monetisation/ads/AdsManager.h"
#include "monetisation/ads/outside/MediationSdk.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using Engine::The;

constexpr const char* kParameters = R"({
  "rewarded_distribution": { "DE": { "applovin_max": 100 }, "fr": {} },
  "interstitial_distribution": { "default": { "applovin_max": 1, "huawei": 1 } },
  "applovin_max": { "rewarded_placement_id_android": "gift", "interstitial_placement_id_android": "pause" },
  "huawei": {}
})";

class FakeAnalytics final : public IAnalyticsAdapter {
 public:
  void PostEvent(const std::string& eventName, const Engine::Json& data, const AdditionalProps&) override {
    events += eventName + data.Text() + " ";
  }
  void AddUserProfileCounter(const std::string&, double) override {}
  void AddStringToUserProfile(const std::string&, const std::string&) override {}
  void AddBoolToUserProfile(const std::string&, bool) override {}
  void AddNumberToUserProfile(const std::string&, double) override {}

  std::string events;
};

class AdsManagerTest : public testing::Test {
 protected:
  void Start(const char* country = "de") {
    manager = std::make_unique<AdsManager>(AdsSettings(), kParameters, country, nullptr);
  }
  void Pass(double seconds) {
    for (; seconds > 0.01; seconds -= 0.1) The<Engine::FrameLoop>().SimulateFrame(0.1);
  }
  void ShowRewarded() {
    manager->ShowRewarded([this](const std::string&) { story += "start "; },
                          [this](const std::string&) { story += "success "; }, [this] { story += "skip "; },
                          [this] { story += "click "; }, Fail(), "shop");
  }
  void ShowInterstitial() {
    manager->ShowInterstitial(
        {}, [this](const std::string&) { story += "success "; }, {}, Fail(), "");
  }
  FailBlock Fail() {
    return [this](std::int64_t code, const std::string&) { story += std::to_string(code) + " "; };
  }
  static void Press(const char* button) {
    const auto card = The<Engine::Scenes>().FindFirst<RewardedAdCard>();
    ASSERT_TRUE(card);
    card->Object().GetPath("Dim/Card").GetPath(button).Get<Engine::Button>().Clicked.Raise();
  }

  Engine::Application application{{.headless = true, .assetFolder = GAME_ASSETS}};
  MediationSdk& sdk = The<MediationSdk>();
  FakeAnalytics analytics;
  std::unique_ptr<AdsManager> manager;
  std::string story;
};

TEST_F(AdsManagerTest, EachShowEndsOnceAndIsCounted) {
  Start();
  manager->InitFromJson(Engine::Json::Parse(R"({ "vw_cntr": 9 })"));
  manager->SetAnalyticsAdapter(&analytics);
  const auto counted = [this] { return std::exchange(analytics.events, ""); };

  ShowRewarded();
  EXPECT_EQ(std::exchange(story, ""), "-2 ");
  EXPECT_EQ(counted(), R"(ads_rew_request{"source":"shop"} ads_rew_no_tap_n_reload{} )");
  Pass(2);

  ShowRewarded();
  ShowRewarded();  // no other ad is ready while one is shown
  EXPECT_EQ(std::exchange(story, ""), "start -2 ");
  counted();
  Press("Picture");
  Pass(6);
  EXPECT_EQ(std::exchange(story, ""), "click success ");
  EXPECT_EQ(
      counted(),
      R"(ads_rew_click{"platform":"applovin_max"} ads_10_watched{} )"
      R"(ads_rew_view{"platform":"applovin_max","source":"shop"} ads_view{"platform":"applovin_max"} )");

  Pass(2);
  ShowRewarded();
  Press("Buttons/Skip");
  Pass(2);
  ShowRewarded();
  Press("Buttons/Fail");
  EXPECT_EQ(std::exchange(story, ""), "start skip start -1 ");
  counted();

  ShowInterstitial();
  Press("Buttons/Fail");
  EXPECT_EQ(std::exchange(story, ""), "-1 ");
  EXPECT_NE(counted().find("ads_int_error"), std::string::npos);
  Pass(2);
  ShowInterstitial();
  Press("Buttons/Skip");
  EXPECT_EQ(std::exchange(story, ""), "success ");
  EXPECT_EQ(manager->ToJson()["vw_cntr"].ToInt(), 11);
}

TEST_F(AdsManagerTest, CountriesSeeWhatIsMeantForThem) {
  Start("pl");
  Pass(2);
  ShowRewarded();
  Start("fr");  // no network for rewarded ads means no interstitials
  Pass(2);
  ShowRewarded();
  ShowInterstitial();
  EXPECT_EQ(story, "-1 -2 -2 ");
}

TEST_F(AdsManagerTest, AnOutageIsAskedAboutNowAndThenUntilItEnds) {
  int loads = 0;
  sdk.Rewarded.LoadFailed.Add(sdk, [&](auto&, std::int32_t) { ++loads; });
  sdk.Answers = MediationAnswers::Failing;
  sdk.FailCode = -103;
  Start();
  Pass(2);
  sdk.FailCode = 204;
  for (int press = 0; press < 20; ++press) {
    manager->TryToLoadRewardedAds();
    Pass(0.1);
  }
  EXPECT_EQ(std::exchange(loads, 0), 3);
  Pass(40);
  EXPECT_LE(std::exchange(loads, 0), 10);

  sdk.Answers = MediationAnswers::Well;
  Pass(5);
  EXPECT_TRUE(manager->IsRewardedAdsAvailable());
  manager->SetAnalyticsAdapter(&analytics);
  EXPECT_EQ(analytics.events.find("-103"), std::string::npos);
  EXPECT_EQ(analytics.events.find(R"(applovin_max_fail_load{"adUnitId":"gift","errorCode":204})"), 0);
}

class SilenceTest : public AdsManagerTest, public testing::WithParamInterface<MediationAnswers> {};
INSTANTIATE_TEST_SUITE_P(, SilenceTest,
                         testing::Values(MediationAnswers::Silent, MediationAnswers::SilentStart));

TEST_P(SilenceTest, IsAFailureAfterAWhile) {
  int unloads = 0;
  ResourceUnloadManager::Unload().Add(sdk, [&] { ++unloads; });
  sdk.Answers = GetParam();
  Start();
  Pass(1);
  ResourceUnloadManager::RequestUnload();
  EXPECT_EQ(unloads, 0) << "a loader is at work";
  const Engine::Task<bool> load = manager->TryToLoadRewardedAdsAsync();
  Pass(30);
  EXPECT_TRUE(load.IsDone());
  EXPECT_EQ(unloads, 1);

  sdk.Answers = MediationAnswers::Well;
  Pass(35);
  EXPECT_TRUE(manager->IsRewardedAdsAvailable());
}

TEST_F(AdsManagerTest, CreditsWaitForWhoeverWantsThem) {
  Start();
  manager->InitFromJson(Engine::Json::Parse(R"({ "vw_cntr": -5, "rcvd_crdts": 12.5 })"));
  EXPECT_EQ(manager->ViewCounter(), 0);
  double told = 0;
  manager->OnOfferWallCreditsReceived(sdk, [&](double credits) { told = credits; });
  EXPECT_EQ(told, 12.5);
  EXPECT_EQ(manager->TakeOfferWallCredits(), 12.5);
  EXPECT_EQ(manager->OfferWallCredits(), 0);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
