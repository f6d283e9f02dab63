#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "data/Assets.h"
#include "frame/Clock.h"
#include "persistence/save/SaveFeature.h"
#include "ui/CoreUiTest.h"
#include "ui/coupon/CouponPanel.h"
#include "ui/settings/SettingsFeature.h"
#include "ui/settings/SettingsFragment.h"
#include "ui/settings/SettingsFragmentOptions.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

class DebugAccess final : public Feature, public IDebugScreenAccess {
 public:
  DebugAccess() : Feature(FeatureDependencyType::None, "debug access") {}
  bool CanOpenDebugScreen() const override { return canOpen; }
  bool canOpen = true;
};

class SettingsFragmentTest : public CoreUiTest {
 protected:
  SettingsFragmentTest()
      : CoreUiTest({[] { return std::make_unique<SettingsFeature>(); },
                    [] { return std::make_unique<DebugAccess>(); },
                    [] {
                      static Save::SaveFeatureConfig config;
                      Engine::ReadStrictly(Engine::ReadJsonAsset("features/save.json"), config, "save");
                      return std::make_unique<Save::SaveFeature>(config,
                                                                 Engine::The<QVGCInstance>().appEvents);
                    },
                    [] {
                      return std::make_unique<CoreDefaults::CoreDefaultsFeature>(
                          CoreDefaults::CoreDefaultsFeatureConfig(), Engine::The<QVGCInstance>().appEvents);
                    }}) {
    Engine::ReadStrictly(Engine::ReadJsonAsset("features/screens.json"), screensConfig, "screens");
    screensConfig.coreScreens.coreFragments.devMode = Engine::Template("test/OtherPage");
    StartFeatures();
  }

  const Engine::SceneObject& Open(std::shared_ptr<SettingsFragmentOptions> options = {}) {
    system.OpenFragment(Screens::CoreFragmentKind::Settings, std::move(options));
    Pass(0.5);
    return canvas.CoreRoot()->GetBelow<SettingsFragment>().Object().GetPath("Container/List/Content");
  }

  Screens::ICoreScreensSystem& system = screens->CoreScreensSystem();
};

TEST_F(SettingsFragmentTest, WhoeverOpensThemCanAddAButton) {
  EXPECT_FALSE(Open().GetPath("Action").IsActive());
  system.CloseCurrentFragment();
  Pass(1);

  int presses = 0;
  const auto options = std::make_shared<SettingsFragmentOptions>();
  options->ActionButtonLocalisationKey = "RESTORE_PURCHASES";
  options->ActionInvocationHandler = [&] { ++presses; };
  const auto& button = Open(options).GetPath("Action/Button");
  const auto& words = button.GetPath("Words/Text");
  EXPECT_EQ(words.Get<Engine::Text>().GetText(), "RESTORE_PURCHASES");
  EXPECT_GT(button.Rect().Size().x,
            words.Get<Engine::Text>().SizeAlong(Engine::Axis::Horizontal).preferred * 1.3f);
  Tap(button);
  EXPECT_EQ(presses, 1);
}

TEST_F(SettingsFragmentTest, QuickTapsOnThePlayerOpenTheDebugPage) {
  const auto& player = Open().GetPath("Player");
  auto& stack = canvas.CoreRoot()->GetBelow<Screens::Fragments::FragmentsController>();
  auto& access = QVGC::Features()->GetFeature<DebugAccess>();
  double time = 0;
  const auto tapAfter = [&](double seconds) {
    time += seconds;
    Engine::The<Engine::Clock>().Simulate(1700000000 + time, time);
    Tap(player);
    return stack.FragmentsCount();
  };
  tapAfter(0);
  tapAfter(1);
  EXPECT_EQ(tapAfter(3), 1) << "too late: this is the first one again";
  access.canOpen = false;
  tapAfter(1);
  EXPECT_EQ(tapAfter(1), 1);
  access.canOpen = true;
  tapAfter(1);
  tapAfter(1);
  EXPECT_EQ(tapAfter(1), 2);
}

TEST_F(SettingsFragmentTest, WhereTheGameLiesOnItsSideTheCodeMovesUpForTheKeyboard) {
  Engine::ReadStrictly(
      Engine::Json::Parse(R"({ "screenSettings": { "targetOrientation": "LandscapeLeft" } })"),
      Engine::The<QVGCInstance>().appSettings, "test");
  Engine::Template("test/Keyboard").Create(Engine::The<Engine::Scenes>().Active().Root());
  Pass(0.1);
  system.OpenCouponPanel();
  Pass(1);
  const auto& panel = canvas.CoreRoot()->GetBelow<Panels::CouponPanel>().Object();
  const auto& card = panel.GetPath("Content/FieldRoot/Card").Rect();
  EXPECT_NEAR(card.Size().y, panel.Rect().Size().y, 1) << "it has room below";
  Engine::The<Engine::Input>().SetFocus(nullptr);
  Pass(1);
  EXPECT_LT(card.Size().y, panel.Rect().Size().y / 2);
}

TEST_F(SettingsFragmentTest, ThePanelForTheCloudTellsThatThereIsNone) {
  const auto& panel = Engine::Template("test/SavePanel").Create(*canvas.CoreRoot());
  auto& error = panel.GetPath("Error");
  EXPECT_TRUE(error.IsActive());
  EXPECT_FALSE(panel.GetPath("Saved").IsActive());
  error.SetActive(false);
  Engine::The<QVGCInstance>().appEvents.TellResumed();
  EXPECT_TRUE(error.IsActive());
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Settings
