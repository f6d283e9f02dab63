// The tops of clans and players in the real game: how long the first page takes, and what a frame costs with
// 300 rows, compared with ten.

#include <benchmark/benchmark.h>

#include <filesystem>

#include "application/Application.h"
#include "application/Log.h"
#include "canvas/Canvas.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/tops/ClanTopListController.h"
#include "clans/ui/tops/PlayerTopListController.h"
#include "core/host/QVGC.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "pictures/Painter.h"
#include "pictures/Screen.h"
#include "scene/Scenes.h"
#include "script/ScreenReport.h"
#include "server/OwnServer.h"
#include "ui/screens/ScreensFeature.h"

namespace {

using namespace Quenvale;
using Engine::The;

// The page of a top, for a new player among the residents of the game's own server.
class TopsPage {
 public:
  explicit TopsPage(Clans::TopTargetType target) {
    The<Engine::Log>().SetEnabled(false);
    The<Engine::Clock>().Simulate(1700000000, 5000);
    The<HomeServer::OwnServer>().Start();
    Engine::Detach(The<Engine::Scenes>().Load("boot"));
    PassUntil([] { return !Engine::FindShown("Top/Clans").empty(); });
    Clans::TheClans().PlayerCore().RegisterPlayer("Wren", nullptr, "us", {}, {});
    PassUntil([] { return Clans::TheClans().State().Registered(); });
    const auto options = std::make_shared<Clans::ClanTopOptions>();
    options->Target = target;
    options->Type = Clans::TopType::World;
    GameCore::QVGC::Features()
        ->GetFeature<GameCore::Features::Screens::ScreensFeature>()
        .CoreScreensSystem()
        .OpenFragment(Clans::ClanFragmentKind::ClanTop, options);
    PassUntil([&] { return CountRows(target) > 0; });
  }

  template <class Condition>
  static void PassUntil(Condition condition) {
    while (!condition()) The<Engine::FrameLoop>().SimulateFrame(Engine::FrameLoop::kShortestFrame);
  }
  static std::size_t CountRows(Clans::TopTargetType target) {
    return Engine::FindShown(target == Clans::TopTargetType::Clans ? "Rows/ClanRow" : "Rows/TopPlayerRow")
        .size();
  }
  // Also works out what would be drawn, but fills no pixels.
  static void Frame() {
    The<Engine::FrameLoop>().Frame();
    Engine::Painter painter;
    painter.SetState({.clip = {{0, 0}, The<Engine::Screen>().Size()}});
    The<Engine::Canvases>().Draw(painter);
  }

 private:
  static Engine::Options WithNewData() {
    const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    std::filesystem::remove_all(program / "tops_data");
    return {.headless = true, .dataFolder = program / "tops_data", .assetFolder = program / "../assets"};
  }

  Engine::Application application{WithNewData()};
};

// From the choice in the filter until the rows are there, a dozen requests later. The list waits for a
// quarter of a second on purpose, which takes no time here.
void FirstPageOfClans(benchmark::State& state) {
  const TopsPage page(Clans::TopTargetType::Clans);
  const auto list = The<Engine::Scenes>().FindFirst<Clans::ClanTopListController>();
  for (auto _ : state) {
    list->ReloadTop();
    page.PassUntil([&] { return page.CountRows(Clans::TopTargetType::Clans) > 0; });
  }
}
BENCHMARK(FirstPageOfClans)->Unit(benchmark::kMillisecond)->UseRealTime();

void ScrolledPlayers(benchmark::State& state) {
  const TopsPage page(Clans::TopTargetType::Players);
  const auto list = The<Engine::Scenes>().FindFirst<Clans::PlayerTopListController>();
  const auto scroll = list->Object().FindAbove<Engine::ScrollView>();
  const auto rows = static_cast<std::size_t>(state.range());
  const auto countAll = [&] { return list->Object().GetPath("Rows").ChildCount(); };
  page.PassUntil([&] {
    if (countAll() < rows) scroll->SetVerticalPosition(0);
    return countAll() >= rows;
  });
  int frame = 0;
  for (auto _ : state) {
    scroll->SetVelocity({0, ++frame % 200 < 100 ? 3000.0f : -3000.0f});
    page.Frame();
  }
}
BENCHMARK(ScrolledPlayers)->Arg(10)->Arg(300)->Unit(benchmark::kMicrosecond);

}  // namespace
