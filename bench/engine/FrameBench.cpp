// What a frame costs if little or nothing happens, and what motions cost. For comparison, two plain loops do
// the work of IdleFrame and FrameWithMotions.

#include <benchmark/benchmark.h>

#include <filesystem>
#include <string>
#include <vector>

#include "Allocations.h"
#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/HorizontalLayout.h"
#include "canvas/VerticalLayout.h"
#include "frame/FrameLoop.h"
#include "motion/Motion.h"
#include "scene/Scenes.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace {

using Engine::The;

class Counter final : public Engine::Component {
 public:
  int frames = 0;

 protected:
  void OnFrame() override { ++frames; }
};
class Silent final : public Engine::Component {};

// Rows of ten objects, as lists on a screen have them. One object of each row works in each frame.
void FillScene(int objects) {
  Engine::Scene& scene = The<Engine::Scenes>().Active();
  Engine::SceneObject* row = nullptr;
  for (int i = 0; i < objects; ++i) {
    if (i % 10 == 0) row = &scene.AddObject("row");
    Engine::SceneObject& object = i % 10 == 0 ? *row : row->AddChild("cell");
    object.Add<Silent>();
    if (i % 10 == 5) object.Add<Counter>();
  }
}

void RunFrames(benchmark::State& state) {
  for (int i = 0; i < 10; ++i) The<Engine::FrameLoop>().Frame();
  const std::size_t before = CountAllocations();
  for (auto _ : state) The<Engine::FrameLoop>().Frame();
  state.counters["allocations"] = benchmark::Counter(static_cast<double>(CountAllocations() - before),
                                                     benchmark::Counter::kAvgIterations);
}

void IdleFrame(benchmark::State& state) {
  Engine::Application application({.headless = true});
  FillScene(static_cast<int>(state.range(0)));
  RunFrames(state);
}
BENCHMARK(IdleFrame)->Arg(0)->Arg(2000)->Unit(benchmark::kMicrosecond);

Engine::Options WithAssets() {
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  return {.headless = true, .assetFolder = program.parent_path() / "../assets"};
}

// A list of buttons on a canvas, with fonts and layout. Returns the text of the last one.
Engine::Text& FillScreen(std::int64_t rows) {
  Engine::SceneObject& list =
      The<Engine::Scenes>().Active().AddObject("list", Engine::SceneObject::Kind::Rect);
  list.Add<Engine::Canvas>();
  list.Add<Engine::VerticalLayout>().SetControlsChildren(true, true);
  Engine::Text* last = nullptr;
  for (std::int64_t i = 0; i < rows; ++i) {
    Engine::SceneObject& row = list.AddChild("row");
    row.Add<Engine::Image>();
    row.Add<Engine::Button>();
    last = &row.AddChild("text").Add<Engine::Text>();
    last->SetText("Row " + std::to_string(i));
    row.Add<Engine::HorizontalLayout>().SetControlsChildren(true, true);
  }
  return *last;
}

void IdleScreen(benchmark::State& state) {
  Engine::Application application(WithAssets());
  FillScreen(state.range(0));
  RunFrames(state);
}
BENCHMARK(IdleScreen)->Arg(100)->Unit(benchmark::kMicrosecond);

// Like IdleScreen, but one text changes in each frame, as a counter does.
void ScreenWithAChangedLabel(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Engine::Text& label = FillScreen(state.range(0));
  int count = 0;
  for (auto _ : state) {
    label.SetText(std::to_string(++count));
    The<Engine::FrameLoop>().Frame();
  }
}
BENCHMARK(ScreenWithAChangedLabel)->Arg(100)->Unit(benchmark::kMicrosecond);

// Like IdleScreen, but an object comes or goes in each frame, as damage numbers do.
void ScreenWithASwitchedObject(benchmark::State& state) {
  Engine::Application application(WithAssets());
  Engine::SceneObject& row = FillScreen(state.range(0)).Object();
  for (auto _ : state) {
    row.SetActive(!row.ActiveSelf());
    The<Engine::FrameLoop>().Frame();
  }
}
BENCHMARK(ScreenWithASwitchedObject)->Arg(100)->Unit(benchmark::kMicrosecond);

void PlainCallsOfHooks(benchmark::State& state) {
  Engine::Application application({.headless = true});
  struct Base {
    virtual ~Base() = default;
    virtual void OnFrame() = 0;
  };
  struct Derived final : Base {
    int frames = 0;
    void OnFrame() override { ++frames; }
  };
  std::vector<std::unique_ptr<Base>> hooks;
  for (int i = 0; i < 200; ++i) hooks.push_back(std::make_unique<Derived>());
  for (auto _ : state) {
    for (const auto& hook : hooks) hook->OnFrame();
    benchmark::DoNotOptimize(hooks.data());
  }
}
BENCHMARK(PlainCallsOfHooks)->Unit(benchmark::kMicrosecond);

void FrameWithMotions(benchmark::State& state) {
  Engine::Application application({.headless = true});
  Engine::Scene& scene = The<Engine::Scenes>().Active();
  for (int i = 0; i < state.range(0); ++i) {
    Engine::SceneObject& moved = scene.AddObject("moved");
    Engine::Animate(moved).MoveLocal(moved, {100, 100}, 1).RepeatThereAndBack(Engine::Motion::kEndless);
  }
  RunFrames(state);
}
BENCHMARK(FrameWithMotions)->Arg(1000)->Unit(benchmark::kMicrosecond);

void PlainInterpolation(benchmark::State& state) {
  std::vector<Engine::Vector3> places(1000);
  float time = 0;
  for (auto _ : state) {
    time = time > 1 ? 0 : time + 1.0f / 60;
    const float share = Engine::Eased(Engine::Ease::OutQuad, time);
    for (auto& place : places) place = Engine::Lerp(Engine::Vector3(), Engine::Vector3(100, 100), share);
    benchmark::DoNotOptimize(places.data());
  }
}
BENCHMARK(PlainInterpolation)->Unit(benchmark::kMicrosecond);

}  // namespace
