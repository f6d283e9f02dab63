#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "application/Application.h"
#include "application/Log.h"
#include "canvas/Canvas.h"
#include "canvas/Graphic.h"
#include "canvas/LayoutController.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "input/Input.h"
#include "motion/Motion.h"
#include "pictures/Screen.h"
#include "scene/Scenes.h"
#include "support/ScratchFolder.h"

namespace {

using Engine::SceneObject;
using Engine::The;

[[noreturn]] void Fail() {
  throw std::runtime_error("broken");
}

class FailingHook final : public Engine::Component {
  void OnFrame() override { Fail(); }
};

class FailingButton final : public Engine::Graphic, public Engine::PointerClickHandler {
 public:
  void Draw(Engine::Painter&) override {}
  void OnPointerClick(const Engine::PointerEvent&) override { Fail(); }
};

class FailingGraphic final : public Engine::Graphic {
 public:
  void Draw(Engine::Painter&) override { Fail(); }
};

class FailingLayout final : public Engine::LayoutController {
 public:
  void LayOutHorizontally() override { Fail(); }
  void LayOutVertically() override {}

 protected:
  void AddInputs(Engine::LayoutInputs&) override {}
};

class FailingInputs final : public Engine::LayoutController {
 public:
  void LayOutHorizontally() override {}
  void LayOutVertically() override {}

 protected:
  void AddInputs(Engine::LayoutInputs&) override { Fail(); }
};

Engine::Task<> FailLater() {
  co_await Engine::NextFrame();
  Fail();
}

class RoutineStarter final : public Engine::Component {
  void OnStart() override { Run(FailLater()); }
};

TEST(ErrorsTest, AreLoggedWhereTheyHappenAndTheFrameGoesOn) {
  const ScratchFolder folder;
  const struct {
    const char* place;
    std::function<void(SceneObject& object)> prepare;
  } cases[] = {
      {"OnFrame", [](SceneObject& object) { object.Add<FailingHook>(); }},
      {"input to \"Canvas/object\"",
       [](SceneObject& object) {
         object.Add<FailingButton>();
         The<Engine::FrameLoop>().Frame();
         The<Engine::Input>().Press(0, {540, 960});
         The<Engine::Input>().Release(0, {540, 960});
       }},
      {"task", [](SceneObject&) { Engine::Detach(FailLater()); }},
      {"task", [](SceneObject& object) { object.Add<RoutineStarter>(); }},
      {"motion", [](SceneObject& object) { Engine::After(object, 0, Fail); }},
      {"end of a motion", [](SceneObject& object) { Engine::Animate(object).WhenDone(Fail); }},
      {"layout", [](SceneObject& object) { object.Add<FailingLayout>(); }},
      {"layout", [](SceneObject& object) { object.Add<FailingInputs>(); }},
      {"drawing", [](SceneObject& object) { object.Add<FailingGraphic>(); }},
  };
  for (const auto& [place, prepare] : cases) {
    SCOPED_TRACE(place);
    Engine::Application application({.headless = true});
    std::vector<std::string> logged;
    The<Engine::Log>().listener = [&](auto, std::string_view tag, std::string_view message) {
      EXPECT_EQ(message, "broken");
      logged.emplace_back(tag);
    };
    SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("Canvas", SceneObject::Kind::Rect);
    canvas.Add<Engine::Canvas>();
    prepare(canvas.AddChild("object"));

    int framesDrawn = 0;
    const struct {
      Engine::Lifetime lifetime;
    } listener;
    The<Engine::FrameLoop>().PreUpdate.Add(listener, [&] { ++framesDrawn; });
    for (int i = 0; i < 3; ++i) The<Engine::FrameLoop>().Frame();
    The<Engine::Screen>().Save(folder.path / "shot.png");

    EXPECT_EQ(framesDrawn, 3);
    ASSERT_FALSE(logged.empty());
    EXPECT_EQ(logged.front(), place);
  }
}

}  // namespace
