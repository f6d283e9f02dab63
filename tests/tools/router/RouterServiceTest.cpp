/*
 * Runs the router in a headless application, with settings and scenes from the test assets, and
 * checks which screens are shown, hidden, reused and closed as routes are opened. TestScreen
 * serves as the screen, and the small view models name the routes. The shared Play state tells
 * screens how long to take and where to fail, and collects what happened. The fixture advances
 * frames by hand and turns the current screens into a short string, so that stacking and timing
 * can be compared exactly.
 */
#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "input/Input.h"
#include "scene/ComponentType.h"
#include "support/Await.h"
#include "tools/router/RouterService.h"

namespace {

using namespace ToolsCollection;
using namespace ToolsCollection::Router;
using Engine::Task;
using Engine::The;
using Mode = Engine::Scenes::Mode;

// What the screens of a test do.
struct Play {
  std::string failure;  // "Init" or "PostInit": the step in which the next screen fails
  bool refusesBack = false;
  // Read when a screen's Init starts, so a change affects only screens that begin to open
  // afterwards. The tests use this to make navigations overlap.
  float initTime = 0.1f;
  Engine::Event<> Bell;  // every open screen listens
  int heard = 0;
  std::vector<std::string> disposed;  // view models, by their routes
};

class TestScreen final : public RoutContainer {
 public:
  Task<> Init() override {
    co_await Engine::RealSeconds(The<Play>().initTime);
    FailIn("Init");
  }
  Task<> PostInit() override {
    FailIn("PostInit");
    co_return;
  }
  bool TryBack() override { return !The<Play>().refusesBack; }

 protected:
  void InitRx(Subscriptions& disp) override {
    // The subscription is tied to the owner in disp and has to end when the screen closes or opens
    // anew; otherwise one ring would be counted twice for a reopened screen.
    The<Play>().Bell.Add(disp.Owner(), [] { ++The<Play>().heard; });
  }

 private:
  static void FailIn(std::string_view step) {
    if (The<Play>().failure != step) return;
    // Cleared before the throw, so that one setting fails a single step of a single screen and the
    // next navigation can succeed.
    The<Play>().failure.clear();
    throw std::runtime_error("the screen fails in " + std::string(step));
  }
};
const Engine::ComponentType<TestScreen> screenType;

class TestRVM : public RoutViewModelWith<int> {
 public:
  void Dispose() override {
    RoutViewModelWith::Dispose();
    // The key comes from the derived struct through a virtual call, so this works only while the
    // whole object exists, not from a base class destructor. Repeated routes are kept, as the
    // tests compare order and number.
    The<Play>().disposed.push_back(RoutKey());
  }
};
struct MainRVM final : TestRVM {
  // The return type has to be qualified because the method of the same name hides it inside the
  // class.
  Router::RoutKey RoutKey() const override { return "main"; }
};
struct ShopRVM final : TestRVM {
  Router::RoutKey RoutKey() const override { return "shop"; }
};
struct PopupRVM final : TestRVM {
  Router::RoutKey RoutKey() const override { return "popup"; }
};
struct BareRVM final : TestRVM {
  Router::RoutKey RoutKey() const override { return "bare"; }
};
struct UnknownRVM final : TestRVM {
  Router::RoutKey RoutKey() const override { return "unknown"; }
};

class ToolsRouterTest : public testing::Test {
 protected:
  ToolsRouterTest() {
    ServiceLocator::CreateDefaultRoot();
    ServiceLocator::AddInterfaces(service);
    Await(service->Init());
    // The call is needed even with an empty set: before it, GetFactory returns null for every view
    // model asked of it, and afterwards their constructors serve.
    router.ViewModels().RegisterFactories({});
    router.BackPress().SetActive(true);
  }

  void Pass(double seconds) { The<Engine::FrameLoop>().Frame(seconds); }
  void PressBack() {
    The<Engine::Input>().PressBack();
    // Ten frames of 0.05 give the press half a second to take effect. Tests that overlap
    // navigations count on this time.
    for (int i = 0; i < 10; ++i) Pass(0.05);
  }

  // The current routes, newest first, with "!" behind each that isn't shown.
  std::string Visible() {
    std::string ids;
    for (const auto& rout : router.CurrentRouts()) {
      const auto& group = rout->Object().Get<Engine::CanvasGroup>();
      // A screen can be hidden in several ways, so it counts as shown only if it is active, fully
      // opaque and open to input.
      const bool isShown = rout->Object().IsActive() && group.Alpha() == 1 && group.CatchesInput();
      ids += (ids.empty() ? "" : " ") + rout->Data()->Id() + (isShown ? "" : "!");
    }
    return ids;
  }
  std::string Current() { return router.CurrentRout().Value()->Data()->Id(); }
  static bool IsLoading() { return bool(The<Engine::Scenes>().FindFirst<LoadingScreenContainer>()); }

  // Declared first so that it exists when the service below looks up its settings, and outlives
  // that service.
  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS}};
  std::shared_ptr<RouterService> service = std::make_shared<RouterService>(
      &dynamic_cast<const RouterConfig&>(Engine::GetSettings("router/router")));
  // Refers to the service without owning it, so it must not be used once the service has been let
  // go.
  IRouterService& router = *service;
};

TEST_F(ToolsRouterTest, StacksScreensDownToTheLastOne) {
  EXPECT_EQ(Await(router.GoToAsync<MainRVM>())->SortingOrder(), 1);
  EXPECT_EQ(Await(router.GoToAsync<PopupRVM>())->SortingOrder(), 102);
  EXPECT_EQ(Visible(), "popup main");
  EXPECT_EQ(Await(router.GoToAsync<ShopRVM>())->SortingOrder(), 103);
  EXPECT_EQ(Visible() + ", " + Current(), "shop main, shop");  // the shop hides the screen right below it

  The<Play>().refusesBack = true;
  // The screen's own TryBack comes first: if it refuses, GoBack returns false and the stack stays
  // as it is.
  EXPECT_FALSE(router.GoBack());
  The<Play>().refusesBack = false;
  EXPECT_TRUE(router.GoBack());
  EXPECT_EQ(Visible() + ", " + Current(), "popup main, popup");
  // This hides only the current screen, which stays in the list of routes and so appears as
  // "popup!".
  router.SetViewState(false);
  EXPECT_EQ(Visible(), "popup! main");
  router.SetViewState(true);

  // A screen that is opened again comes to the top.
  Await(router.GoToAsync<MainRVM>());
  // A screen covered by another leaves the current routes altogether, or "popup!" would appear
  // here. The router still remembers it, so going back brings it up again.
  EXPECT_EQ(Visible(), "main");
  EXPECT_TRUE(router.GoBack());
  EXPECT_EQ(Visible(), "popup");
  EXPECT_FALSE(router.GoBack());
  // With one screen left GoBack refuses, but the back key opens the exit screen above it, and a
  // second press takes that away.
  PressBack();
  EXPECT_EQ(Visible(), "exit popup");
  PressBack();
  EXPECT_EQ(Visible(), "popup");

  // This navigation isn't awaited, and the shop is requested right behind it. Only the shop may
  // remain, with the sorting order 1 of a first screen.
  router.GoTo<PopupRVM>(true);  // the shop replaces it as the first screen
  EXPECT_EQ(Await(router.GoToAsync<ShopRVM>(true))->SortingOrder(), 1);
  EXPECT_EQ(Visible(), "shop");
  EXPECT_FALSE(router.GoBack());
}

TEST_F(ToolsRouterTest, AViewModelBelongsToItsScreenUntilThatClosesOrGetsAnother) {
  Await(router.GoToAsync<MainRVM>(false, {}, 5));
  const auto first = router.ViewModels().GetRoutVM<MainRVM>();
  EXPECT_EQ(first->Data(), 5);
  // Opening the route again gives the screen a new view model and disposes of the old one. The
  // pointer in first still holds that object, so its 5 can be read afterwards.
  Await(router.GoToAsync<MainRVM>());
  EXPECT_EQ(The<Play>().disposed, std::vector<std::string>{"main"});
  EXPECT_EQ(first->Data(), 5);
  EXPECT_NE(router.ViewModels().GetRoutVM<MainRVM>(), first);

  Await(router.GoToAsync<ShopRVM>());
  The<Play>().Bell.Raise();
  EXPECT_EQ(The<Play>().heard, 2);  // the shop, and the main screen only once, though it was opened twice
  router.GoBack();
  The<Play>().Bell.Raise();
  EXPECT_EQ(The<Play>().heard, 3);
  Await(router.GoToAsync<PopupRVM>(true));
  // In order: the first view model of main when it was replaced, the shop on going back, and
  // main's second one when the popup took over as the only screen.
  EXPECT_EQ(The<Play>().disposed, (std::vector<std::string>{"main", "shop", "main"}));
  EXPECT_EQ(router.ViewModels().GetRoutVM<BareRVM>(), nullptr);
}

TEST_F(ToolsRouterTest, TheBackKeyReturnsWithTheLastOfSeveralNavigations) {
  Await(router.GoToAsync<MainRVM>());
  The<Play>().initTime = 1;
  // The router is passed as a parameter, not captured: the closure is gone at the end of this
  // statement, while the coroutine goes on and reads its parameter from its own frame.
  Task<> popup = [](IRouterService& router) -> Task<> { co_await router.GoToAsync<PopupRVM>(); }(router);
  Pass(0.5);
  The<Play>().initTime = 2;
  auto shop = router.GoToAsync<ShopRVM>();
  // Counted from the popup's start, this press ends at 1.0 seconds and the next at 2.1. The popup
  // needs 1 second and the shop, requested at 0.5, can't be ready before 2.5, so both presses fall
  // into a navigation and must change nothing. The press after the shop has opened closes it.
  PressBack();
  Pass(0.6);
  EXPECT_TRUE(popup.IsDone());
  PressBack();
  EXPECT_EQ(Visible(), "popup main");
  Await(std::move(shop));
  PressBack();
  EXPECT_EQ(Visible(), "popup main");
}

TEST_F(ToolsRouterTest, StaysUsableWhenAScreenFails) {
  Await(router.GoToAsync<MainRVM>());
  // A failed navigation must leave everything as it was: no loading screen stays behind, and main
  // is still both shown and current. This holds even when main itself is opened again or was to be
  // replaced.
  const auto fails = [&](auto opening) {
    EXPECT_THROW(Await(std::move(opening)), std::runtime_error);
    EXPECT_FALSE(IsLoading());
    EXPECT_EQ(Visible() + ", " + Current(), "main, main");
  };
  The<Play>().failure = "Init";
  fails(router.GoToAsync<ShopRVM>(false, "loading"));
  The<Play>().failure = "PostInit";
  fails(router.GoToAsync<ShopRVM>());
  The<Play>().failure = "Init";
  fails(router.GoToAsync<MainRVM>());
  The<Play>().failure = "Init";
  fails(router.GoToAsync<ShopRVM>(true));
  // The shop has used up the failure set in Play, so this route and the next one fail by
  // themselves.
  fails(router.GoToAsync<BareRVM>(false, "loading"));
  fails(router.GoToAsync<UnknownRVM>(true));

  The<Play>().Bell.Raise();
  // Only main hears the bell, so the failed screens must have let go of their subscriptions.
  EXPECT_EQ(The<Play>().heard, 1);
  PressBack();
  EXPECT_EQ(Visible(), "exit main");
}

TEST_F(ToolsRouterTest, FindsOutWhetherASceneCanBeLoadedBeforeItTakesTheScreensAway) {
  EXPECT_TRUE(Await(router.LoadScene<MainRVM>("field", Mode::Alone, "loading")));
  EXPECT_EQ(The<Engine::Scenes>().Active().Name(), "router/field");
  EXPECT_EQ(Visible() + ", " + Current(), "main, main");
  // The field is loaded already, so the router reports false and main keeps its place. An unknown
  // scene is treated the same way.
  EXPECT_FALSE(Await(router.LoadScene<ShopRVM>("field", Mode::Alone, "loading")));
  EXPECT_FALSE(Await(router.LoadScene<ShopRVM>("unknown")));
  EXPECT_EQ(Visible(), "main");
  EXPECT_FALSE(IsLoading());

  EXPECT_TRUE(Await(router.LoadScene<ShopRVM>("barn", Mode::Beside)));
  // A scene loaded beside another doesn't become the active one, but the screens are still
  // replaced.
  EXPECT_EQ(The<Engine::Scenes>().Active().Name(), "router/field");
  EXPECT_EQ(Visible() + ", " + Current(), "shop, shop");
  Await(router.UnloadScene("barn"));
  // The shop was opened along with the barn and goes with it, which leaves no screen at all.
  EXPECT_EQ(Visible(), "");
  EXPECT_TRUE(Await(router.LoadScene<ShopRVM>("barn")));
  EXPECT_TRUE(Await(router.LoadScene<MainRVM>("field")));  // the barn had replaced the field
  EXPECT_EQ(Visible(), "main");
}

TEST_F(ToolsRouterTest, LetsGoOfScreensThatWereClosedLongAgo) {
  Await(router.GoToAsync<MainRVM>());
  const auto shop = Await(router.GoToAsync<ShopRVM>());
  router.GoBack();
  const auto popup = Await(router.GoToAsync<PopupRVM>());
  router.GoBack();
  // Both closed screens survive these 110 seconds. Another 20 are too many for the shop, but the
  // popup is being opened by then, with an Init of 30 seconds, and must come up as the same
  // object.
  Pass(110);
  EXPECT_TRUE(shop && popup);
  // A screen that is about to open is kept, however long ago it was closed.
  The<Play>().initTime = 30;
  auto opening = router.GoToAsync<PopupRVM>();
  Pass(20);
  EXPECT_TRUE(popup);
  EXPECT_FALSE(shop);
  EXPECT_EQ(Await(std::move(opening)), popup);
  The<Play>().initTime = 0;
  // The old shop no longer exists, so this has to make a new one.
  EXPECT_TRUE(Await(router.GoToAsync<ShopRVM>()));
}

TEST_F(ToolsRouterTest, AScreenThatIsClosedWhileItOpensAgainStaysClosed) {
  Await(router.GoToAsync<MainRVM>());
  Await(router.GoToAsync<PopupRVM>());
  auto opening = router.GoToAsync<PopupRVM>();
  EXPECT_TRUE(router.GoBack());
  // Going back has closed the screen under the pending navigation, which must end in an error
  // instead of showing it again.
  EXPECT_THROW(Await(std::move(opening)), std::runtime_error);
  EXPECT_EQ(Visible() + ", " + Current(), "main, main");

  // Two quick presses open only one screen.
  router.GoTo<PopupRVM>();
  Await(router.GoToAsync<PopupRVM>());
  EXPECT_EQ(Visible(), "popup main");
  // The second request must not leave the screen with a view model that has been disposed of.
  EXPECT_TRUE(router.ViewModels().GetRoutVM<PopupRVM>()->lifetime.Alive());
  EXPECT_TRUE(router.GoBack());
  EXPECT_EQ(Visible(), "main");
}

TEST_F(ToolsRouterTest, NothingOpensOnceTheRouterIsDisposedOf) {
  Await(router.GoToAsync<MainRVM>());
  auto opening = router.GoToAsync<ShopRVM>(false, "loading");
  auto loading = router.LoadScene<ShopRVM>("field");
  Pass(0.1);
  service->Dispose();
  // The two pending navigations now outlive their router. They have to throw, and may neither go
  // on in the old one nor open a screen through its successor.
  ServiceLocator::AddInterfaces(std::make_shared<RouterService>(&service->Config()));  // the next router
  service.reset();
  EXPECT_THROW(Await(std::move(opening)), std::runtime_error);
  EXPECT_THROW(Await(std::move(loading)), std::runtime_error);
  EXPECT_FALSE(The<Engine::Scenes>().FindFirst<TestScreen>());
}

}  // namespace
