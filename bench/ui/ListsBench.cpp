// What a frame costs while a list of 10,000 rows is flung, compared with rows that stand still, and with a
// list that has an object for each row.

#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>

#include "Allocations.h"
#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/CanvasScaler.h"
#include "canvas/RectMask.h"
#include "canvas/VerticalLayout.h"
#include "frame/FrameLoop.h"
#include "libs/lists/InfiniteControllers.h"
#include "pictures/Painter.h"
#include "pictures/Screen.h"
#include "scene/Scenes.h"
#include "widgets/Text.h"
#include "widgets/recycled/RecycledList.h"

namespace {

using Engine::SceneObject;
using Engine::The;
using Engine::Vector2;

constexpr int kRows = 10'000;
constexpr float kRowHeight = 48;
constexpr int kRowsInView = 13;
const Engine::Template kPanel("core/Panel");
const Engine::Template kText("core/Text");

// A panel with two texts, of which one says the row's number.
void Fill(SceneObject& row, int index) {
  if (row.ChildCount() == 0) {
    row.Rect().SetAnchors({0, 1}, {1, 1});
    row.Rect().SetPivot({0.5f, 1});
    row.Rect().SetSizeDelta({0, kRowHeight});
    kText.Create(row).Get<Engine::Text>().SetText("Level");
    kText.Create(row);
  }
  row.Child(1).Get<Engine::Text>().SetText(std::to_string(index));
}

class Adapter final : public Quenvale::GameCore::InfiniteAdapter {
 public:
  bool IsValidIndex(int index) const override { return index >= 0 && index < kRows; }
  void BindItem(SceneObject& item, int index, int) override { Fill(item, index); }
};

struct Source final : Engine::RecycledListSource {
  int CellCount() override { return kRows; }
  Engine::Template CellTemplate(int) override { return kPanel; }
  float CellHeight(int) override { return kRowHeight; }
  void FillCell(SceneObject& cell, int index) override { Fill(cell, index); }
  Engine::Lifetime lifetime;
};

// A phone's screen with a scroll view over all of it.
class Screen {
 public:
  Screen() {
    SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("Canvas", SceneObject::Kind::Rect);
    canvas.Add<Engine::Canvas>();
    auto& scaler = canvas.Add<Engine::CanvasScaler>();
    scaler.SetReferenceResolution({320, 568});
    scaler.SetMode(Engine::CanvasScaler::Mode::ScreenSize);
    view = canvas.AddChild("View");
    view->Rect().Fill();
    view->Add<Engine::RectMask>();
    content = view->AddChild("Content");
    content->Rect().SetPivot({0.5f, 1});
    content->Rect().SetAnchors({0, 1}, {1, 1});
    content->Rect().SetSizeDelta({0, 568});
    scroll = view->Add<Engine::ScrollView>();
    scroll->SetContent(content);
    scroll->SetHorizontal(false);
  }

  void AddRows(int count) {
    content->Add<Engine::VerticalLayout>();
    for (int i = 0; i < count; ++i) Fill(kPanel.Create(*content), i);
    content->Rect().SetHeight(kRowHeight * static_cast<float>(count));
  }

  // Also works out what would be drawn, but fills no pixels.
  void Frame() {
    The<Engine::FrameLoop>().Frame();
    Engine::Painter painter;
    painter.SetState({.clip = {{0, 0}, The<Engine::Screen>().Size()}});
    The<Engine::Canvases>().Draw(painter);
  }

  // Scrolls down and up again at this speed.
  void Fling(benchmark::State& state, float speed) {
    for (int i = 0; i < 10; ++i) Frame();
    const std::size_t before = CountAllocations();
    int frame = 0;
    for (auto _ : state) {
      scroll->SetVelocity({0, ++frame % 1000 < 500 ? speed : -speed});
      Frame();
    }
    state.counters["allocations"] = benchmark::Counter(static_cast<double>(CountAllocations() - before),
                                                       benchmark::Counter::kAvgIterations);
  }

  Engine::Ref<SceneObject> view;
  Engine::Ref<SceneObject> content;
  Engine::Ref<Engine::ScrollView> scroll;
};

constexpr float kSpeed = 3000;

Engine::Options WithAssets() {
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  return {.headless = true, .assetFolder = program.parent_path() / "../assets"};
}

void RowsThatStandStill(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Screen screen;
  screen.AddRows(kRowsInView);
  screen.Fling(state, 0);
}
BENCHMARK(RowsThatStandStill)->Unit(benchmark::kMicrosecond);

void FlungRecycledList(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Screen screen;
  Source source;
  screen.view->Add<Engine::RecycledList>().SetSource(source);
  screen.Fling(state, kSpeed);
}
BENCHMARK(FlungRecycledList)->Unit(benchmark::kMicrosecond);

void FlungInfiniteList(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Screen screen;
  screen.view->SetActive(false);
  auto& list = screen.view->Add<Quenvale::GameCore::VerticalInfiniteController>();
  Engine::ReadStrictly(Engine::Json::Object({{"templates", Engine::Json::Array({kPanel.Name()})}}), list,
                       "bench");
  screen.view->SetActive(true);
  list.SetAdapter(std::make_shared<Adapter>());
  list.Initiate(kRows / 2);
  screen.Fling(state, kSpeed);
}
BENCHMARK(FlungInfiniteList)->Unit(benchmark::kMicrosecond);

void FlungListWithAllRows(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Screen screen;
  screen.AddRows(kRows);
  screen.Fling(state, kSpeed);
}
BENCHMARK(FlungListWithAllRows)->Unit(benchmark::kMicrosecond);

}  // namespace
