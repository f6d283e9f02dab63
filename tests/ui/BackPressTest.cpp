#include "script/ScreenReport.h"
#include "ui/CoreUiTest.h"

namespace {

class Listener final : public Quenvale::GameCore::Features::BackPress::IBackPressListener {
 public:
  Listener(std::string& story, std::string name, bool takes)
      : story(story), name(std::move(name)), takes(takes) {}
  bool OnBackPress() override {
    story += name;
    return takes;
  }
  Engine::Lifetime lifetime;

 private:
  std::string& story;
  std::string name;
  bool takes;
};

class BackPressTest : public CoreUiTest {
 protected:
  std::string story;
};

TEST_F(BackPressTest, TheNewestListenerThatWantsTheKeyGetsIt) {
  Listener a(story, "a", true);
  Listener b(story, "b", false);
  EXPECT_TRUE(backPress->AddListener(a)) << "before the start";
  StartFeatures();
  auto gone = std::make_unique<Listener>(story, "gone", true);
  backPress->AddListener(b);
  backPress->AddListener(*gone);
  EXPECT_FALSE(backPress->AddListener(a)) << "it keeps its place";
  gone.reset();
  PressBack();
  EXPECT_EQ(story, "ba");

  backPress->Disable();
  PressBack();
  EXPECT_EQ(story, "ba");
  backPress->Enable();
  EXPECT_TRUE(backPress->RemoveListener(a));
  EXPECT_FALSE(backPress->RemoveListener(a));
  EXPECT_FALSE(alerts->IsHasAnyAlert());
  PressBack();
  EXPECT_TRUE(alerts->IsHasAnyAlert()) << "nobody wanted it";
}

TEST_F(BackPressTest, WhatLiesOnTopComesBeforeWhatOpenedBelowItLater) {
  screensConfig.coreScreens.corePanels.couponPanel = Engine::Template("settings/CouponPanel");
  StartFeatures();
  PressBack();  // the game asks whether to leave
  Pass(0.5);
  EXPECT_TRUE(screens->CoreScreensSystem().OpenCouponPanel());
  Pass(0.5);
  PressBack();  // puts away the keyboard, which the panel has raised
  PressBack();
  Pass(0.5);
  EXPECT_FALSE(alerts->IsHasAnyAlert());
  EXPECT_FALSE(Engine::FindShown("CouponPanel").empty());
}

TEST_F(BackPressTest, AsksBeforeItLeavesTheGame) {
  StartFeatures();
  backPress->OnExit.Add(*backPress, [this] { story += "exit "; });
  backPress->OnCancel.Add(*backPress, [this] { story += "cancel "; });
  PressBack();
  Pass(0.5);
  PressBack();
  Pass(0.5);
  EXPECT_EQ(story, "cancel ");
  EXPECT_FALSE(alerts->IsHasAnyAlert());
  EXPECT_FALSE(Engine::The<Engine::FrameLoop>().IsQuitting());

  PressBack();
  Pass(0.5);
  Tap(canvas.AlertsRoot()->GetPath("YesNoAlert/Content/Panel/Buttons/Ok"));
  EXPECT_EQ(story, "cancel exit ");
  EXPECT_TRUE(Engine::The<Engine::FrameLoop>().IsQuitting());
}

}  // namespace
