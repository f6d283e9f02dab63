#include <gtest/gtest.h>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/ScreenPoints.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "data/Json.h"
#include "entities/World.h"
#include "frame/FrameLoop.h"
#include "game/battle/components/Taps.h"
#include "game/battle/world/ServiceContainer.h"
#include "game/input/TapInput.h"
#include "input/Input.h"
#include "scene/ObjectBuilder.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield {
namespace {

// A canvas for buttons, and a battle's world with a camera that shows each unit as one pixel.
class BattleInputTest : public testing::Test {
 protected:
  BattleInputTest() {
    canvas.Add<Engine::Canvas>();
    services.Add(std::make_shared<ECS::InputService>(world));
    GameCore::DInjector::CreateCompositionRoot(GameCore::CompositionTag::Root)->Add(&services);
    Build(scenes.Active().AddObject("Camera"),
          R"({ "Camera": { "orthographicSize": 960 } }, { "WorldCameraController": { "worldCamera": "" } })");
  }

  static void Build(Engine::SceneObject& object, const std::string& components) {
    object.SetActive(false);
    Engine::ObjectBuilder builder("test", object);
    builder.Build(Engine::Json::Parse("{ \"components\": [" + components + "] }"), object);
    builder.Finish();
    object.SetActive(true);
  }
  // In the middle of the screen, 100 pixels wide and high.
  Engine::SceneObject& AddButton(const std::string& components) {
    Engine::SceneObject& object = canvas.AddChild("Button");
    object.Rect().SetSizeDelta({100, 100});
    Build(object, R"({ "PressCatcher": {} }, )" + components);
    Frame();
    return object;
  }
  void Tap(const Engine::SceneObject& object, Engine::Vector2 fromCenter = {}) {
    const Engine::Vector2 point = Engine::AreaOnScreen(object).Center() + fromCenter;
    input.Press(0, point);
    input.Release(0, point);
  }
  void Frame() { Engine::The<Engine::FrameLoop>().Frame(); }

  Engine::Application application{{.headless = true}};
  Engine::Input& input = Engine::The<Engine::Input>();
  Engine::Scenes& scenes = Engine::The<Engine::Scenes>();
  Engine::SceneObject& canvas = scenes.Active().AddObject("Canvas", Engine::SceneObject::Kind::Rect);
  Engine::World world;
  ECS::ServiceContainer services;
};

TEST_F(BattleInputTest, ADisabledButtonTellsNothing) {
  auto& button = AddButton(R"({ "InputHandler": {} })").Get<InputHandler>();
  int clicks = 0;
  button.Clicked().Add(button, [&](auto&) { ++clicks; });
  for (const bool enabled : {true, false, true}) {
    button.SetEnabled(enabled);
    Tap(button.Object());
    Frame();
  }
  EXPECT_EQ(clicks, 2);
  EXPECT_THROW(button.Dragging(), std::logic_error);
}

TEST_F(BattleInputTest, ATapClicksOnceWhetherAtTheClickOrAtTheRelease) {
  for (const std::string atRelease : {"false", "true"}) {
    auto& object = AddButton(R"({ "TapHandler": { "clickOnTapRelease": )" + atRelease + " } }");
    auto& handler = object.Get<TapHandler>();
    std::string told;
    handler.TapApplied.Add(handler, [&](auto&) { told += "down "; });
    handler.TapReleased.Add(handler, [&](auto&) { told += "up "; });
    handler.Clicked.Add(handler, [&](auto&) { told += "click "; });
    Tap(object);
    Frame();
    handler.SetInteractable(false);
    Tap(object);
    Frame();
    EXPECT_NE(told.find("click"), std::string::npos) << atRelease;
    EXPECT_EQ(told.size(), std::string("down up click ").size()) << told;
    object.SetActive(false);
  }
}

TEST_F(BattleInputTest, ClicksOnTheTapAreaBecomeTapsAtThatPlaceOfTheWorld) {
  auto& area =
      AddButton(R"({ "TapCollider": {} }, { "InputHandler": {} }, { "TapInput": { "tapRegister": "" } })");
  auto& tapInput = area.Get<ECS::TapInput>();
  const auto taps = [&] { return world.Filter<ECS::Tap>().Count(); };

  Tap(area, {30, 30});
  Tap(area);
  Frame();
  ASSERT_EQ(taps(), 2u);
  const auto& tap = world.Get<ECS::Tap>(world.Filter<ECS::Tap>().FindFirst());
  EXPECT_NEAR(tap.Position.x, 30, 0.01);
  EXPECT_NEAR(tap.Position.y, 960.0 * 1800 / 1333 + 30, 0.01);
  EXPECT_FALSE(tap.IsCharged);

  Tap(area, {45, 45});
  Frame();
  EXPECT_EQ(taps(), 2u) << "the corner is outside of the round area";

  tapInput.SetAble(false);
  Tap(area);
  Frame();
  EXPECT_EQ(taps(), 2u) << "somebody else had this one";
  Tap(area);
  Frame();
  EXPECT_EQ(taps(), 3u);
}

}  // namespace
}  // namespace Quenvale::Emberfield
