#include "backend/VORNFilesFeature.h"
#include "core/clock/TimeModule.h"
#include "persistence/plugin/PhonePlugin.h"
#include "persistence/tracking/AppTrackingFeature.h"
#include "text/Format.h"
#include "ui/CoreUiTest.h"

namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features::AppTracking;
using Features::Chronometer::TimeModule;
using enum AppTrackingAlertRequestStatus;

const Features::VORNFiles::VORNFilesFeatureConfig filesConfig;

// On a phone whose system asks the player about tracking. He has played for a minute.
class AppTrackingTest : public CoreUiTest {
 protected:
  AppTrackingTest()
      : CoreUiTest({[] { return std::make_unique<Features::VORNFiles::VORNFilesFeature>(filesConfig); },
                    [] {
                      Engine::The<PhonePlugin>().simulatesTracking = true;
                      return std::make_unique<AppTrackingFeature>(AppTrackingFeatureConfig());
                    }}) {
    TimeModule::Init(nullptr);
    TimeModule::Instance()->FromJson(Engine::Json::Object({{"tt", 60}}));
    tracking = Engine::The<QVGCInstance>().features->FindFeature<AppTrackingFeature>();
    StartFeatures();
  }

  // Asks, calls `answer`, and returns the result; Undefined if there is none yet.
  AppTrackingAlertRequestStatus Request(const std::function<void()>& answer) {
    auto result = Undefined;
    const auto ask = [](AppTrackingFeature& feature, AppTrackingAlertRequestStatus& end) -> Engine::Task<> {
      end = co_await feature.TryToRequestAppTrackingAuthorization();
    };
    const Engine::Task<> task = ask(*tracking, result);
    Pass(1);
    answer();
    Pass(1);
    return result;
  }
  void Replace(const std::string& parameter, const std::string& value) {
    EXPECT_TRUE(tracking->ApplyConfigurationPatch(Engine::Json::Parse(
        Engine::Format(R"([{{"op": "replace", "path": "/{0}", "value": {1}}}])", parameter, value))));
  }
  void TapAnswer(std::string_view button) {
    Tap(canvas.AlertsRoot()->GetPath("TrackingAlert/Content/Panel/Buttons/" + std::string(button)));
  }

  AppTrackingFeature* tracking = nullptr;
};

TEST_F(AppTrackingTest, AsksAtAGoodMomentAndAlwaysEndsWithAnAnswer) {
  const auto nothing = [] {};
  EXPECT_EQ(Request(nothing), NotEnoughOnlineTime);
  Replace("enabled", "false");
  EXPECT_EQ(Request(nothing), Disabled);
  EXPECT_FALSE(tracking->ApplyConfigurationPatch(Engine::Json::Parse(R"([{"op": "nonsense"}])")));
  EXPECT_FALSE(tracking->AuthorizationRequestedEarlier());

  const auto allowAnyTime = Engine::Json::Parse(
      R"([{"op": "replace", "path": "/min_online_time", "value": 0},
          {"op": "replace", "path": "/min_offline_time", "value": 0},
          {"op": "replace", "path": "/min_session_time", "value": 0}])");
  EXPECT_TRUE(tracking->ApplyConfigurationPatch(allowAnyTime));
  EXPECT_EQ(Request([this] { PressBack(); }), AppTrackingDecisionDelayed);
  EXPECT_EQ(Request(nothing), NotEnoughTimePassedFromPreviousAttempt);

  auto allowOften = allowAnyTime;
  allowOften.Add(Engine::Json::Parse(R"({"op": "replace", "path": "/time_between_alerts", "value": 0})"));
  EXPECT_TRUE(tracking->ApplyConfigurationPatch(allowOften));
  EXPECT_EQ(Request([this] { alerts->CloseAllAlerts(); }), AppTrackingDecisionDelayed);
  EXPECT_EQ(Request([this] { TapAnswer("Cancel"); }), AppTrackingDecisionDelayed);
  EXPECT_EQ(Request([this] { TapAnswer("Ok"); }), AppTrackingAuthorized);
  EXPECT_EQ(Request(nothing), AppTrackingAuthorized);
  EXPECT_EQ(tracking->GenerateSaveData()["alrt_vw_cnt"].ToInt(), 4);
}

}  // namespace
