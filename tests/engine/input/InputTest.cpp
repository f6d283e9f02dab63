#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <string>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/PressCatcher.h"
#include "input/Input.h"
#include "pictures/BoxArea.h"
#include "pictures/Camera.h"
#include "scene/Scenes.h"

namespace {

using Engine::Input;
using Engine::PointerEvent;
using Engine::Rectangle;
using Engine::SceneObject;
using Engine::The;
using Engine::Vector2;

std::string told;  // cleared by each test

void Note(const Engine::Component& component, std::string_view what) {
  told += component.Object().Name() + " " + std::string(what) + ", ";
}

class Clicks final : public Engine::Component,
                     public Engine::PointerDownHandler,
                     public Engine::PointerUpHandler,
                     public Engine::PointerClickHandler {
 public:
  std::function<void()> onDown = [] {};
  void OnPointerDown(const PointerEvent&) override {
    Note(*this, "down");
    onDown();
  }
  void OnPointerUp(const PointerEvent&) override { Note(*this, "up"); }
  void OnPointerClick(const PointerEvent&) override { Note(*this, "click"); }
};

class Hovers final : public Engine::Component,
                     public Engine::PointerEnterHandler,
                     public Engine::PointerExitHandler {
 public:
  void OnPointerEnter(const PointerEvent&) override { Note(*this, "enter"); }
  void OnPointerExit(const PointerEvent&) override { Note(*this, "exit"); }
};

class Drags final : public Engine::Component,
                    public Engine::PotentialDragHandler,
                    public Engine::BeginDragHandler,
                    public Engine::DragHandler,
                    public Engine::EndDragHandler,
                    public Engine::ScrollHandler {
 public:
  void OnPotentialDrag(const PointerEvent&) override { Note(*this, "potential"); }
  void OnBeginDrag(const PointerEvent&) override { Note(*this, "begin"); }
  void OnDrag(const PointerEvent& event) override {
    Note(*this, "drag " + std::to_string(static_cast<int>((event.position - event.pressPosition).x)));
  }
  void OnEndDrag(const PointerEvent&) override { Note(*this, "end"); }
  void OnScroll(const PointerEvent& event) override {
    Note(*this, "scroll " + std::to_string(static_cast<int>(event.scroll.y)));
  }
};

class Writes final : public Engine::Component, public Engine::TextHandler {
 public:
  void OnTextFocus(bool hasFocus) override { Note(*this, hasFocus ? "focus" : "blur"); }
  void OnText(std::string_view text) override { Note(*this, text); }
  void OnEditKey(Engine::EditKey key, bool) override {
    Note(*this, key == Engine::EditKey::Enter ? "enter" : "key");
  }
};

class RoundArea final : public Engine::Component, public Engine::PressFilter {
 public:
  bool TakesPressAt(Vector2 point) const override { return (point - Vector2{50, 50}).Length() < 50; }
};

// A list with two buttons, 100 pixels each.
class InputTest : public testing::Test {
 protected:
  InputTest() {
    told.clear();
    canvas.Add<Engine::Canvas>();
    list.Add<Drags>();
  }

  static SceneObject& AddArea(SceneObject& parent, std::string name, const Rectangle& area) {
    SceneObject& object = parent.AddChild(std::move(name));
    object.Rect().SetAnchors({0, 0}, {0, 0});
    object.Rect().SetPivot({0, 0});
    object.Rect().SetAnchoredPosition(area.min);
    object.Rect().SetSizeDelta(area.Size());
    object.Add<Engine::PressCatcher>();
    return object;
  }
  // Hands out the input, and returns what the handlers have heard.
  std::string Told() {
    The<Engine::Scenes>().RunStartHooks();  // only objects that have started can be pressed
    input.Update();
    return std::exchange(told, {});
  }

  Engine::Application application{{.headless = true}};
  Input& input = The<Input>();
  SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("Canvas", SceneObject::Kind::Rect);
  SceneObject& list = AddArea(canvas, "List", {{0, 0}, {500, 100}});
  SceneObject& buy = AddArea(list, "Buy", {{0, 0}, {100, 100}});
  SceneObject& sell = AddArea(list, "Sell", {{100, 0}, {200, 100}});
};

TEST_F(InputTest, AClickComesOnlyWhereThePressBegan) {
  buy.Add<Clicks>();
  buy.Add<Hovers>();
  sell.Add<Clicks>();
  list.Find<Drags>()->SetEnabled(false);

  input.Press(0, {50, 50});
  EXPECT_EQ(Told(), "Buy enter, Buy down, ");
  EXPECT_TRUE(input.IsHeld() && input.AnythingHeld());
  input.Release(0, {60, 50});
  EXPECT_EQ(Told(), "Buy up, Buy click, Buy exit, ");
  EXPECT_FALSE(input.AnythingHeld());

  // Nothing there takes drags: a finger may slip as far as it wants, as long as it comes back.
  input.Press(0, {5, 50});
  input.Move(0, {150, 50});
  input.Move(0, {95, 50});
  input.Release(0, {95, 50});
  EXPECT_EQ(Told(), "Buy enter, Buy down, Buy exit, Buy enter, Buy up, Buy click, Buy exit, ");

  input.Press(0, {50, 50});
  input.Release(0, {150, 50});
  EXPECT_EQ(Told(), "Buy enter, Buy down, Buy exit, Buy up, ");
}

TEST_F(InputTest, TheNearestObjectUpwardsHearsOfAnEventWithAllItsComponents) {
  SceneObject& icon = AddArea(buy, "Icon", {{10, 10}, {50, 50}});
  buy.Add<Clicks>();
  buy.Add<Clicks>().onDown = [] { throw std::runtime_error("broken"); };
  buy.Add<Clicks>();
  list.Add<Clicks>();
  input.Press(0, {20, 20});
  EXPECT_EQ(Told(), "Buy down, Buy down, Buy down, List potential, ");
  input.Release(0, {20, 20});
  EXPECT_EQ(Told(), "Buy up, Buy up, Buy up, Buy click, Buy click, Buy click, ");

  icon.Add<Clicks>().SetEnabled(false);
  for (const auto& clicks : buy.All<Clicks>()) clicks->SetEnabled(false);
  input.Press(0, {20, 20});
  EXPECT_EQ(Told(), "List down, List potential, ");
  input.Wheel({20, 20}, {0, -2});
  EXPECT_EQ(Told(), "List scroll -2, ");
}

TEST_F(InputTest, ADragBeyondTheThresholdTakesThePressAway) {
  buy.Add<Clicks>();
  input.Press(0, {50, 50});
  input.Move(0, {60, 50});
  EXPECT_EQ(Told(), "Buy down, List potential, ");
  input.Move(0, {80, 50});
  EXPECT_EQ(Told(), "List begin, Buy up, List drag 30, ");
  input.Release(0, {50, 50});
  EXPECT_EQ(Told(), "List drag 0, List end, ");

  // If an object takes presses and drags, its press ends before its drag, without a click.
  list.Add<Clicks>();
  input.Press(0, {300, 50});
  input.Release(0, {400, 50});
  EXPECT_EQ(Told(), "List down, List potential, List begin, List drag 100, List up, List end, ");
}

TEST_F(InputTest, WhatIsSwitchedOffOrDestroyedInAPressIsLetGo) {
  struct Case {
    std::string name;
    std::function<void(SceneObject&)> act;
    std::string end;
  };
  const Case cases[] = {
      {"deactivated", [](SceneObject& object) { object.SetActive(false); }, "X up, X end, X exit, "},
      {"disabled", [](SceneObject& object) { object.Get<Clicks>().SetEnabled(false); }, "X up, "},
      {"destroyed", [](SceneObject& object) { Engine::Destroy(object); }, ""},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    SceneObject& object = AddArea(canvas, "X", {{0, 0}, {500, 500}});
    object.Add<Clicks>();
    object.Add<Drags>();
    object.Add<Hovers>();
    input.Press(0, {50, 50});
    input.Move(0, {90, 50});
    EXPECT_EQ(Told(), "X enter, X down, X potential, X begin, X drag 40, ");
    each.act(object);
    The<Engine::Scenes>().DestroyMarked();
    EXPECT_EQ(Told(), each.end);
    if (each.name != "destroyed") object.SetActive(false);
    input.Release(0, {90, 50});
    Told();
    EXPECT_FALSE(input.IsHeld());
  }
}

TEST_F(InputTest, SeveralFingersPressWithoutDisturbingEachOther) {
  buy.Add<Clicks>();
  sell.Add<Clicks>();
  input.Press(0, {50, 50});
  input.Press(1, {150, 50});
  input.Release(0, {50, 50});
  EXPECT_EQ(Told(), "Buy down, List potential, Sell down, List potential, Buy up, Buy click, ");
  EXPECT_TRUE(!input.IsHeld(0) && input.IsHeld(1));
  EXPECT_EQ(input.PointerPosition(1), (Vector2{150, 50}));
  input.Release(1, {150, 50});
  EXPECT_EQ(Told(), "Sell up, Sell click, ");
}

TEST_F(InputTest, CanvasesCoverTheWorld) {
  SceneObject& camera = The<Engine::Scenes>().Active().AddObject("Camera");
  camera.Add<Engine::Camera>();
  SceneObject& tower = The<Engine::Scenes>().Active().AddObject("Tower");
  tower.Add<Engine::BoxArea>().SetBox({{-100, -100}, {100, 100}});
  tower.Add<Clicks>();
  buy.Add<Clicks>();
  input.Press(0, {50, 50});
  input.Press(1, {700, 700});
  EXPECT_EQ(Told(), "Buy down, List potential, Tower down, ");
}

TEST_F(InputTest, APressGoesThroughWhereAFilterRefusesIt) {
  buy.Add<Clicks>();
  buy.Add<RoundArea>();
  AddArea(buy, "Icon", {{0, 0}, {100, 100}});
  input.Press(0, {50, 50});
  input.Press(1, {5, 5});
  EXPECT_EQ(Told(), "Buy down, List potential, List potential, ");
}

TEST_F(InputTest, TheBackKeyGivesAnEdgeForEachPress) {
  struct {
    Engine::Lifetime lifetime;
  } listener;
  int presses = 0;
  input.Back.Add(listener, [&] { ++presses; });
  input.PressBack();
  EXPECT_FALSE(input.BackPressed());
  input.Update();
  EXPECT_TRUE(input.BackPressed());
  input.Update();
  EXPECT_FALSE(input.BackPressed());
  EXPECT_EQ(presses, 1);
}

TEST_F(InputTest, TheFocusReceivesTextUntilAPressElsewhere) {
  buy.Add<Writes>();
  sell.Add<Clicks>();
  input.Type("lost");
  EXPECT_EQ(Told(), "");
  EXPECT_EQ(input.KeyboardHeight(), 0);

  input.SetFocus(&buy);
  EXPECT_GT(input.KeyboardHeight(), 0);
  input.Type("one\ntwo");
  EXPECT_EQ(Told(), "Buy focus, Buy one, Buy enter, Buy two, ");
  input.Press(0, {50, 50});
  EXPECT_EQ(Told(), "List potential, ");
  input.Press(0, {150, 50});
  EXPECT_EQ(Told(), "Buy blur, Sell down, List potential, ");
  EXPECT_GT(input.KeyboardHeight(), 0) << "what stands on it stays under the finger";
  input.Release(0, {150, 50});
  EXPECT_EQ(Told(), "Sell up, Sell click, ");
  EXPECT_EQ(input.KeyboardHeight(), 0);

  input.SetFocus(&buy);
  buy.SetActive(false);
  EXPECT_EQ(Told(), "Buy focus, Buy blur, ");
  EXPECT_EQ(input.Focus(), nullptr);
}

}  // namespace
