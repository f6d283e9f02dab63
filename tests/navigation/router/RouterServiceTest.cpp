#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "core/clock/TimeModuleParams.h"
#include "core/host/QVGCInstance.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "input/Input.h"
#include "navigation/router/RouterService.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "support/Await.h"
#include "ui/backpress/BackPressFeature.h"

namespace {

using namespace Emberfield::Services::Router;
using Engine::Task;
using Engine::The;
using Mode = Engine::Scenes::Mode;
using Quenvale::GameCore::Features::BackPress::BackPressFeature;
using Quenvale::GameCore::Features::Chronometer::TimeModule;

// What the screens of a test do.
struct Play {
  IRouterService* router = nullptr;
  std::string failure;  // "Init" or "PostInit": the step in which the next screen fails
  bool refusesBack = false;
  Engine::Event<> Bell;  // every screen listens from its Init on
  int heard = 0;
};

class TestScreen final : public RoutContainer {
 public:
  Task<> Init() override {
    co_await RoutContainer::Init();
    co_await Engine::NextFrame();
    The<Play>().Bell.Add(Disp(), [] { ++The<Play>().heard; });
    FailIn("Init");
    if (Key() == RoutKeys::Main::main) co_await The<Play>().router->GoToAsync(RoutKeys::Main::bottomBar);
  }
  Task<> PostInit() override {
    FailIn("PostInit");
    co_return;
  }
  bool TryBack() override { return !The<Play>().refusesBack; }

 private:
  static void FailIn(std::string_view step) {
    if (The<Play>().failure != step) return;
    The<Play>().failure.clear();
    throw std::runtime_error("the screen fails in " + std::string(step));
  }
};
const Engine::ComponentType<TestScreen> screenType;

class RouterServiceTest : public testing::Test {
 protected:
  RouterServiceTest() {
    auto& core = The<Quenvale::GameCore::QVGCInstance>();
    std::vector<std::unique_ptr<Quenvale::GameCore::Feature>> features;
    features.push_back(std::make_unique<BackPressFeature>());
    core.features = std::make_unique<Quenvale::GameCore::FeatureStorage>(std::move(features));
    backPress = core.features->FindFeature<BackPressFeature>();
    backPress->Initialize({}, *core.features, {}, {});
    backPress->Enable();
  }

  void Pass(double seconds) { The<Engine::FrameLoop>().Frame(seconds); }
  // From the boot scene to the main screen.
  void Start() {
    Await(The<Engine::Scenes>().Load("router/boot"));
    router = std::make_unique<RouterService>(config);
    The<Play>().router = router.get();
    Await(router->Init());
    EXPECT_TRUE(Await(router->LoadScene(SceneKeys::main, LoadingScreenKeys::startApp, Mode::Alone)));
  }

  // The titles of the current routes, topmost first, with "!" behind each that isn't shown.
  std::string Visible() const {
    std::string titles;
    for (const auto& rout : router->CurrentRouts()) {
      titles += (titles.empty() ? "" : " ") + rout->Data()->Title() + (IsShown(*rout) ? "" : "!");
    }
    return titles;
  }
  static bool IsShown(const RoutContainer& rout) {
    return rout.Object().IsActive() && rout.CanvasGroup().Alpha() == 1 && rout.CanvasGroup().CatchesInput();
  }
  std::string Current() const { return router->CurrentRout().Value()->Data()->Title(); }
  // Whether the player can press something on this screen.
  bool IsUsable(const Engine::Ref<RoutContainer>& rout) {
    Pass(0.05);
    return The<Engine::Canvases>().IsReachable(rout->Object());
  }

  Engine::Application application{Engine::Options{.headless = true, .assetFolder = TEST_ASSETS}};
  const RouterConfig& config = dynamic_cast<const RouterConfig&>(Engine::GetSettings("router/router"));
  BackPressFeature* backPress = nullptr;
  std::unique_ptr<RouterService> router;
};

TEST_F(RouterServiceTest, LeadsFromTheBootSceneToTheMainScreenBehindOnePicture) {
  auto& scenes = The<Engine::Scenes>();
  Await(scenes.Load("router/boot"));
  const auto picture = scenes.FindFirst<LoadingScreenContainer>();
  RouterService service(config);
  The<Play>().router = &service;
  Await(service.Init());

  Task<bool> loading = service.LoadScene(SceneKeys::main, LoadingScreenKeys::startApp, Mode::Alone);
  while (!service.CurrentRout().Value()) {
    ASSERT_TRUE(picture && picture->Object().IsActive());
    ASSERT_EQ(picture->Object().Get<Engine::CanvasGroup>().Alpha(), 1);
    Pass(0.05);
  }
  EXPECT_TRUE(Await(std::move(loading)));
  EXPECT_TRUE(picture);
  EXPECT_FALSE(picture->Object().IsActive());
  EXPECT_EQ(scenes.Active().Name(), "router/main");
  EXPECT_EQ(scenes.Find("router/boot"), nullptr);
  EXPECT_EQ(service.CurrentRout().Value()->Key(), RoutKeys::Main::main);
}

TEST_F(RouterServiceTest, OpensAndClosesScreensDownToTheMainOne) {
  Start();
  int goBacks = 0;
  int announced = -1;  // the current route is announced at once
  const auto main = router->CurrentRout().Value();
  router->OnGoBack().Subscribe(*main, [&] { ++goBacks; });
  router->CurrentRout().Subscribe(*main, [&](const auto&) { ++announced; });
  EXPECT_EQ(Visible(), "main");

  Await(router->GoToAsync(RoutKeys::Heroes::main));
  EXPECT_EQ(Visible(), "heroes");
  EXPECT_TRUE(main->Object().IsActive());
  EXPECT_FALSE(IsShown(*main));
  const auto bonus = Await(router->GoToAsync(RoutKeys::Alerts::adsBonus));
  EXPECT_EQ(Visible(), "bonus heroes");
  EXPECT_EQ(bonus->SortingOrder(), 201);
  router->GoTo(RoutKeys::Alerts::adsBonus);
  EXPECT_EQ(announced, 2);

  router->SetRoutsViewState(false);
  EXPECT_EQ(Visible(), "bonus! heroes");
  router->SetRoutsViewState(true);

  The<Play>().refusesBack = true;
  EXPECT_FALSE(router->GoBack());
  EXPECT_EQ(Visible(), "bonus heroes");
  The<Play>().refusesBack = false;
  EXPECT_TRUE(router->GoBack());
  EXPECT_EQ(Visible(), "heroes");
  EXPECT_TRUE(router->OnBackPress());
  EXPECT_EQ(Visible(), "main");
  EXPECT_FALSE(router->OnBackPress());
  EXPECT_FALSE(router->GoBack());
  EXPECT_EQ(Visible() + Current(), "mainmain");
  EXPECT_EQ(goBacks, 4);
  EXPECT_EQ(announced, 6);
}

TEST_F(RouterServiceTest, KeepsTheOfflineIncomeOnTopAndClosesEachScreenByItself) {
  Start();
  Await(router->GoToAsync(RoutKeys::Heroes::main));
  const auto offline = Await(router->GoToAsync(RoutKeys::Alerts::offlineFarm));
  const auto tower = Await(router->GoToAsync(RoutKeys::Tower::main));
  EXPECT_EQ(Visible(), "offline tower");
  EXPECT_LT(tower->SortingOrder(), offline->SortingOrder());
  EXPECT_EQ(Current(), "tower");

  EXPECT_FALSE(router->Close(RoutKeys::Relics::main));
  EXPECT_TRUE(router->Close(RoutKeys::Heroes::main));  // covered by the tower
  EXPECT_EQ(Visible() + ", " + Current(), "offline tower, tower");
  EXPECT_TRUE(router->Close(RoutKeys::Tower::main));
  EXPECT_EQ(Visible() + ", " + Current(), "offline main, main");
  EXPECT_FALSE(router->Close(RoutKeys::Main::main));
  EXPECT_TRUE(router->GoBack());
  EXPECT_EQ(Visible(), "main");
}

TEST_F(RouterServiceTest, StaysUsableWhenAScreenFails) {
  Start();
  const auto main = router->CurrentRout().Value();
  const RoutArgKey arg = "what for";
  struct Row {
    RoutKey rout;
    std::string failure;
  };
  for (const Row& row : {Row{RoutKeys::Heroes::main, "Init"}, Row{RoutKeys::Heroes::main, "PostInit"},
                         Row{RoutKeys::Alerts::adsBonus, "PostInit"}, Row{"bare", ""}}) {
    for (const bool isFirstRout : {false, true}) {
      SCOPED_TRACE(row.rout.ToString() + " " + row.failure + (isFirstRout ? ", first" : ""));
      The<Play>().failure = row.failure;
      EXPECT_THROW(Await(router->GoToAsync(row.rout, LoadingScreenKeys::loading, isFirstRout, {{arg, 5}})),
                   std::runtime_error);
      EXPECT_EQ(Visible() + ", " + Current(), "main, main");
      EXPECT_TRUE(IsUsable(main));
      EXPECT_EQ(router->GetRoutArgData(arg, 0), 0);
    }
  }
  Await(router->GoToAsync(RoutKeys::Heroes::main));
  EXPECT_EQ(Visible(), "heroes");

  EXPECT_FALSE(Await(router->GoToAsync("unknown")));
  EXPECT_FALSE(Await(router->GoToAsync("")));
  EXPECT_EQ(Visible(), "heroes");
}

TEST_F(RouterServiceTest, LetsNoPressThroughWhileAScreenOpens) {
  Start();
  const auto main = router->CurrentRout().Value();
  EXPECT_TRUE(IsUsable(main));
  Task<Engine::Ref<RoutContainer>> opening = router->GoToAsync(RoutKeys::Heroes::main);
  EXPECT_FALSE(The<Engine::Canvases>().IsReachable(main->Object()));
  EXPECT_TRUE(IsUsable(Await(std::move(opening))));
}

TEST_F(RouterServiceTest, ShowsOneLoadingScreenAtATime) {
  Start();
  const auto shown = [] {
    const auto screen = The<Engine::Scenes>().FindFirst<LoadingScreenContainer>();
    return screen ? screen->Object().Name() : "";
  };
  EXPECT_THROW(Await(router->ShowLoadingScreen("bare")), std::runtime_error);
  Await(router->ShowLoadingScreen("unknown"));
  EXPECT_EQ(shown(), "");
  Await(router->ShowLoadingScreen(LoadingScreenKeys::loading));
  const auto first = The<Engine::Scenes>().FindFirst<LoadingScreenContainer>();
  Await(router->ShowLoadingScreen(LoadingScreenKeys::startApp));
  EXPECT_EQ(shown(), "Loading");
  // A route without a loading screen leaves the shown one alone.
  Await(router->GoToAsync(RoutKeys::Heroes::main));
  EXPECT_EQ(shown(), "Loading");
  Await(router->HideLoadingScreen());
  EXPECT_EQ(shown(), "");
  Await(router->ShowLoadingScreen(LoadingScreenKeys::loading));
  EXPECT_EQ(The<Engine::Scenes>().FindFirst<LoadingScreenContainer>(), first);
}

TEST_F(RouterServiceTest, HandsArgumentsToScreens) {
  Start();
  const RoutArgKey number = "number", nothing = "nothing";
  Await(router->GoToAsync(RoutKeys::Heroes::main, {}, false, {{number, 5}, {nothing, {}}}));
  EXPECT_EQ(router->GetRoutArgData(number, 1), 5);
  EXPECT_EQ(router->GetRoutArgData(nothing, 1), 0);
  EXPECT_EQ(router->GetRoutArgData<std::string>("other", "default"), "default");
  EXPECT_THROW(router->GetRoutArgData<std::string>(number), std::runtime_error);
  The<Play>().refusesBack = true;
  router->GoBack();
  EXPECT_EQ(router->GetRoutArgData(number, 1), 5);
  The<Play>().refusesBack = false;
  router->GoBack();
  EXPECT_EQ(router->GetRoutArgData(number, 1), 1);
}

TEST_F(RouterServiceTest, EndsWhatAScreenSubscribedWhenItIsOpenedAgain) {
  Start();
  const auto heroes = Await(router->GoToAsync(RoutKeys::Heroes::main));
  router->GoBack();
  EXPECT_EQ(Await(router->GoToAsync(RoutKeys::Heroes::main)), heroes);
  The<Play>().Bell.Raise();
  EXPECT_EQ(The<Play>().heard, 3);  // this screen, the main screen and its bar
}

TEST_F(RouterServiceTest, LetsGoOfScreensThatWereClosedLongAgo) {
  const Quenvale::GameCore::Features::Chronometer::TimeModuleParams clockParams;
  TimeModule::Init(&clockParams);
  Start();
  const auto openAndClose = [&](const RoutKey& key) {
    const auto screen = Await(router->GoToAsync(key));
    router->GoBack();
    return screen;
  };
  const auto heroes = openAndClose(RoutKeys::Heroes::main);
  Pass(150);
  const auto tower = openAndClose(RoutKeys::Tower::main);
  Pass(29);
  const auto relics = openAndClose(RoutKeys::Relics::main);
  Pass(122);
  EXPECT_TRUE(heroes && tower && relics);  // few enough to keep them

  const auto store = openAndClose(RoutKeys::Store::main);
  Pass(20);
  EXPECT_TRUE(heroes && store);
  EXPECT_FALSE(tower || relics);
  EXPECT_TRUE(Await(router->GoToAsync(RoutKeys::Tower::main)));
}

TEST_F(RouterServiceTest, LoadsEachSceneOnce) {
  Start();
  auto& scenes = The<Engine::Scenes>();
  EXPECT_FALSE(Await(router->LoadScene("unknown")));
  EXPECT_TRUE(Await(router->LoadScene("cellar", RoutKeys::Tower::main)));
  EXPECT_EQ(Visible(), "tower");
  EXPECT_EQ(scenes.Active().Name(), "router/main");
  EXPECT_FALSE(Await(router->LoadScene("cellar")));
  EXPECT_EQ(Visible(), "tower");
  Await(router->ReloadScene("cellar", LoadingScreenKeys::loading));
  EXPECT_NE(scenes.Find("router/cellar"), nullptr);

  Await(router->UnloadScene("cellar"));
  EXPECT_EQ(scenes.Find("router/cellar"), nullptr);
  EXPECT_EQ(Visible(), "");
  EXPECT_FALSE(router->GoBack());
  EXPECT_TRUE(Await(router->LoadScene("cellar")));
  EXPECT_EQ(Visible(), "heroes");
}

TEST_F(RouterServiceTest, ASceneThatWasReplacedCanBeLoadedAgain) {
  Start();
  // The scene is there already, so its screens stay.
  EXPECT_FALSE(Await(router->LoadScene(SceneKeys::main, {}, Mode::Alone)));
  EXPECT_EQ(Visible(), "main");
  EXPECT_TRUE(Await(router->LoadScene("cellar", {}, Mode::Alone)));
  EXPECT_EQ(The<Engine::Scenes>().Find("router/main"), nullptr);
  EXPECT_TRUE(Await(router->LoadScene(SceneKeys::main, {}, Mode::Alone)));
  EXPECT_EQ(Visible(), "main");
}

TEST_F(RouterServiceTest, KeepsTheBackKeyOffUntilTheGameBegins) {
  class Listener final : public Quenvale::GameCore::Features::BackPress::IBackPressListener {
   public:
    bool OnBackPress() override { return ++presses > 0; }
    Engine::Lifetime lifetime;
    int presses = 0;
  } listener;
  backPress->AddListener(listener);
  const auto press = [&] {
    The<Engine::Input>().PressBack();
    Pass(0.05);
    return listener.presses;
  };
  EXPECT_EQ(press(), 1);
  Start();
  EXPECT_EQ(press(), 1);
}

TEST_F(RouterServiceTest, RefusesTwoRecordsWithOneId) {
  RouterConfig twice;
  Engine::ReadStrictly(
      Engine::Json::Parse(R"({"scenes": [{"id": "a", "title": "Cave"}, {"id": "a", "title": "Barn"}]})"),
      twice, "settings");
  try {
    twice.GetScene("a");
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_NE(std::string(error.what()).find(R"("Cave" and "Barn")"), std::string::npos) << error.what();
  }
}

}  // namespace
