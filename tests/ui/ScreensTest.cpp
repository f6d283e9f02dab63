#include <fmt/format.h>

#include "canvas/Canvas.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "ui/CoreUiTest.h"
#include "ui/fragments/FragmentControls.h"
#include "ui/screens/panels/CorePanel.h"
#include "widgets/Text.h"
#include "widgets/TextInput.h"

namespace {

using namespace Quenvale::GameCore::Features::Screens;
using namespace Fragments;
using Panels::PanelFrame;

constexpr PlayerFragmentKind kOtherKind{100};  // only this test has it

// What has happened to panels and pages, in a word each.
struct Story {
  std::string text;
};
void Tell(const std::string& word) {
  auto& story = Engine::The<Story>().text;
  story += (story.empty() ? "" : " ") + word;
}

class TestPage final : public CoreFragment {
 public:
  CoreFragmentKind Kind() const override { return CoreFragmentKind::Settings; }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, rows, row); }

  bool closesWhenCovered = false;
  void OpenOther() { System().ShowFragment(kOtherKind); }
  using Fragment::HideLoader;
  using Fragment::ShowError;
  using Fragment::ShowLoader;

 protected:
  void OnCreated() override {
    for (int i = 1; i <= 20; ++i)
      row.Create(*rows).GetBelow<Engine::Text>().SetText(fmt::format("Row {}", i));
  }
  void LostFocus() override {
    Tell("covered");
    if (closesWhenCovered) CloseRequest();
  }
  void GotFocus() override { Tell("uncovered"); }

 private:
  Engine::Ref<Engine::SceneObject> rows;
  Engine::Template row;
};
const Engine::ComponentType<TestPage> page;

class TestOtherPage final : public Fragment {
 public:
  std::int32_t FragmentId() const override {
    return Utils::FragmentKindUtils::GetFragmentId(kOtherKind);
  }
};
const Engine::ComponentType<TestOtherPage> otherPage;
const FragmentOpener opener(kOtherKind, "test/OtherPage");

class TestPanelOptions final : public Panels::PanelOptions {
 public:
  std::string greeting;
};
class TestPanel final : public Panels::CorePanelWithOptions<TestPanelOptions> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, greeting); }

 protected:
  void OnCreated() override { greeting->SetText(Options().greeting); }
  void Refresh() override { Tell("refreshed"); }

 private:
  Engine::Ref<Engine::Text> greeting;
};
const Engine::ComponentType<TestPanel> panel;

class ScreensTest : public CoreUiTest {
 protected:
  ScreensTest() {
    auto& templates = screensConfig.coreScreens;
    templates.corePanels = {.fragmentsPanel = Engine::Template("core/FragmentsPanel"),
                            .couponPanel = Engine::Template("test/Panel"),
                            .dailyLoginPanel = Engine::Template("test/Panel"),
                            .roulettePanel = Engine::Template("test/Missing")};
    templates.coreFragments = {.settings = Engine::Template("test/Page"),
                               .luckyWheel = Engine::Template("test/Panel"),
                               .quests = Engine::Template("test/Missing")};
    Engine::The<Engine::Clock>().SetTimeScale(0);  // the game stands still, its windows don't
  }

  // Also counts panels that are still closing.
  std::size_t Panels() const { return canvas.CoreRoot()->ChildCount(); }
  template <class T>
  T& Shown() const {
    return canvas.CoreRoot()->GetBelow<T>();
  }
  void Drag(Engine::Vector2 from, Engine::Vector2 to) {
    auto& input = Engine::The<Engine::Input>();
    input.Press(0, from);
    Pass(0.05);
    input.Move(0, (from + to) * 0.5f);
    Pass(0.05);
    input.Move(0, to);
    Pass(0.05);
    input.Release(0, to);
    Pass(0.05);
  }
  std::string TakeStory() { return std::exchange(Engine::The<Story>().text, ""); }

  ICoreScreensSystem& system = screens->CoreScreensSystem();
};

TEST_F(ScreensTest, PagesLieAboveEachOtherAndCloseOneByOne) {
  StartFeatures();
  system.CorePanelsShowStateChanged().Add(*screens, [](bool showed) { Tell(showed ? "showed" : "free"); });
  EXPECT_TRUE(system.OpenFragment(CoreFragmentKind::Settings));
  Pass(0.05);
  EXPECT_TRUE(Engine::The<Engine::Canvases>().FindHit({100, 900})) << "nothing opens below a page that comes";
  Pass(0.3);
  Shown<TestPage>().OpenOther();
  Pass(0.3);
  EXPECT_EQ(TakeStory(), "showed covered");
  auto& stack = Shown<FragmentsController>();
  EXPECT_EQ(stack.FragmentsCount(), 2);

  Drag({300, 1850}, {800, 1850});
  EXPECT_EQ(stack.FragmentsCount(), 2) << "less than half the way";
  Drag({300, 1850}, {900, 1850});
  EXPECT_EQ(stack.FragmentsCount(), 1);
  EXPECT_EQ(TakeStory(), "uncovered");
  PressBack();
  EXPECT_EQ(stack.FragmentsCount(), 1) << "it was for the page that still slides out";
  Pass(0.3);
  PressBack();
  EXPECT_EQ(stack.FragmentsCount(), 0);
  Pass(0.4);
  EXPECT_EQ(TakeStory(), "free");
  EXPECT_EQ(Panels(), 0u);
  EXPECT_FALSE(alerts->IsHasAnyAlert()) << "the key was for the pages";
}

TEST_F(ScreensTest, APageThatComesAsTheLastOneGoesStays) {
  StartFeatures();
  system.OpenFragment(CoreFragmentKind::Settings);
  Shown<TestPage>().closesWhenCovered = true;
  system.OpenFragment(kOtherKind);
  Pass(1);
  EXPECT_EQ(Shown<FragmentsController>().FragmentsCount(), 1);

  system.CloseCurrentFragment();
  Pass(0.1);
  system.OpenFragment(kOtherKind);
  Pass(1);
  EXPECT_EQ(Shown<FragmentsController>().FragmentsCount(), 1);

  Shown<FragmentsController>().FragmentsCountChanged.Add(*screens, [this](int count) {
    if (count == 0) system.OpenFragment(kOtherKind);
  });
  system.CloseCurrentFragment();
  Pass(1);
  EXPECT_EQ(Shown<FragmentsController>().FragmentsCount(), 1);
}

TEST_F(ScreensTest, APageThatIsCoveredWhileAFingerPullsItGoesBack) {
  StartFeatures();
  system.OpenFragment(CoreFragmentKind::Settings);
  Pass(0.3);
  auto& input = Engine::The<Engine::Input>();
  input.Press(0, {300, 1850});
  Pass(0.05);
  input.Move(0, {700, 1850});
  Pass(0.05);
  const auto& pulled = Shown<TestPage>().Object().GetPath("Container").Rect();
  EXPECT_GT(pulled.AnchoredPosition().x, 0);
  Shown<TestPage>().OpenOther();  // with another finger
  Pass(0.3);
  input.Release(0, {700, 1850});
  Pass(0.3);
  EXPECT_EQ(pulled.AnchoredPosition().x, 0);
  EXPECT_EQ(Shown<FragmentsController>().FragmentsCount(), 2);
}

TEST_F(ScreensTest, APanelThatEndsAtOnceClosesItsPages) {
  StartFeatures();
  system.OpenFragment(kOtherKind);
  Shown<FragmentsController>().FragmentsCountChanged.Add(
      *screens, [](int count) { Tell(fmt::format("{} pages", count)); });
  system.CloseCurrentPanel();
  Pass(1);
  EXPECT_EQ(TakeStory(), "0 pages") << "somebody may wait for that";
  EXPECT_EQ(Panels(), 0u);
}

TEST_F(ScreensTest, WhatOpensNothingLeavesNothingBehind) {
  const auto registration =
      std::make_shared<Quenvale::GameCore::Features::Screens::Panels::PlayerRegisterPanelOptions>();
  registration->RegistrationCancelHandler = [] { Tell("cancelled"); };
  bool isRegistered = false;
  system.ConnectPlayers([&] { return isRegistered; }, Engine::Template("test/Panel"));
  EXPECT_FALSE(system.OpenFragment(CoreFragmentKind::Settings)) << "before the start";
  StartFeatures();

  EXPECT_FALSE(system.OpenFragment(CoreFragmentKind::PVPArena));
  EXPECT_FALSE(system.OpenFragment(CoreFragmentKind::Quests)) << "there is no such template";
  EXPECT_FALSE(system.OpenFragment(CoreFragmentKind::LuckyWheel)) << "that is no page";
  EXPECT_FALSE(system.OpenFragment(ClanFragmentKind::League));
  EXPECT_FALSE(system.OpenCustomFragment("unknown"));
  EXPECT_FALSE(system.OpenRoulettePanel());
  screens->OpenLanguages([] { Tell("languages closed"); });
  isRegistered = true;
  system.OpenRegistration(registration);
  EXPECT_EQ(TakeStory(), "languages closed cancelled") << "whoever waits goes on";
  Pass(0.1);
  EXPECT_EQ(Panels(), 0u);
  EXPECT_FALSE(system.HasOpenedPanels());

  isRegistered = false;
  system.OpenRegistration(registration);
  EXPECT_EQ(Panels(), 1u);
  EXPECT_TRUE(system.OpenFragment(CoreFragmentKind::Settings)) << "a registration does not keep it away";
}

TEST_F(ScreensTest, TheBackKeyClosesTheNewestPanelOnceItHasComeIn) {
  StartFeatures();
  EXPECT_TRUE(system.OpenDailyLoginPanel());
  EXPECT_FALSE(system.OpenFragment(CoreFragmentKind::Settings)) << "the layer is taken";
  system.OpenCouponPanel();
  Pass(0.1);
  PressBack();
  Pass(0.5);
  EXPECT_EQ(Panels(), 2u) << "it was still coming in";
  PressBack();
  PressBack();
  Pass(0.5);
  EXPECT_EQ(Panels(), 1u);
  EXPECT_EQ(TakeStory(), "refreshed");
  Tap(Shown<PanelFrame>().CloseButton()->Object());
  Pass(0.5);
  EXPECT_EQ(Panels(), 0u);
  EXPECT_TRUE(system.OpenFragment(CoreFragmentKind::Settings));
}

TEST_F(ScreensTest, WhileThePlayerWritesTheControlsPutTheKeyboardAway) {
  StartFeatures();
  system.OpenFragment(kOtherKind);
  Pass(0.5);
  const auto& controls = Shown<FragmentControls>().Object();
  const auto& closeKeyboard = controls.GetPath("CloseKeyboard");
  EXPECT_FALSE(closeKeyboard.IsActive());
  Tap(Shown<Engine::TextInput>().Object());
  Pass(0.1);
  EXPECT_TRUE(closeKeyboard.IsActive());
  EXPECT_FALSE(controls.GetPath("Close").Get<Engine::Button>().Interactable());
  Tap(closeKeyboard);
  Pass(0.1);
  EXPECT_FALSE(closeKeyboard.IsActive());
  EXPECT_EQ(Shown<FragmentsController>().FragmentsCount(), 1) << "only the keyboard went";
  Tap(controls.GetPath("Close"));
  Pass(0.5);
  EXPECT_EQ(Panels(), 0u);
}

TEST_F(ScreensTest, APageIsCoveredWhileItLoadsAndAfterAFailure) {
  StartFeatures();
  system.OpenFragment(CoreFragmentKind::Settings);
  auto& page = Shown<TestPage>();
  page.ShowLoader({.title = "Loading"});
  page.ShowLoader();
  Pass(0.3);
  EXPECT_TRUE(page.Object().FindBelow<FragmentLoaderController>());
  page.HideLoader();
  Pass(0.3);
  EXPECT_FALSE(page.Object().FindBelow<FragmentLoaderController>());

  page.ShowError([] { Tell("repeated"); });
  page.ShowError([] { Tell("ignored"); });
  Pass(0.3);
  const auto& error = Shown<FragmentErrorController>().Object();
  Tap(error.GetBelow<Engine::Button>().Object());
  Pass(0.3);
  EXPECT_EQ(TakeStory(), "repeated");
  EXPECT_FALSE(error.IsActive());
}

TEST_F(ScreensTest, AButtonLeadsBackToTheTopOfALongPage) {
  StartFeatures();
  system.OpenFragment(CoreFragmentKind::Settings);
  Pass(0.3);
  const auto& button = Shown<TestPage>().Object().GetPath("Container/ScrollToTop");
  EXPECT_FALSE(button.IsActive());
  auto& list = Shown<Engine::ScrollView>();
  list.SetNormalizedPosition({0, 0});
  Pass(0.1);
  EXPECT_TRUE(button.IsActive());
  Tap(button);
  Pass(0.3);
  EXPECT_EQ(list.VerticalPosition(), 1);
  EXPECT_TRUE(list.Enabled());
  EXPECT_FALSE(button.IsActive());
}

}  // namespace
