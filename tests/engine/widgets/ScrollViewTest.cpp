#include "canvas/PressCatcher.h"
#include "engine/widgets/WidgetTest.h"
#include "motion/Motion.h"
#include "widgets/ScrollView.h"

namespace {

using Engine::ScrollView;
using Engine::Vector2;

// A view of 200 x 300 over a list that is 1000 high and hangs at the top.
class ScrollViewTest : public WidgetTest {
 protected:
  ScrollViewTest() {
    view.ValueChanged.Add(view, [this](Vector2) { ++changes; });
    Frames(2);
    EXPECT_EQ(std::exchange(changes, 0), 1);
  }
  float Place() const { return view.Content().AnchoredPosition().y; }

  ScrollView& view = Build(R"({ "rect": { "size": [200, 300] },
    "components": [ { "PressCatcher": {} }, { "ScrollView": { "content": "List", "isHorizontal": false } } ],
    "children": [ { "name": "List",
      "rect": { "anchors": "StretchTop", "pivot": [0.5, 1], "position": [0, 0], "size": [0, 1000] } } ] })")
                         .Get<ScrollView>();
  Vector2 middle = Engine::AreaOnScreen(view.Object()).Center();
  int changes = 0;
};

TEST_F(ScrollViewTest, FollowsTheFingerAndCoastsAfterAFling) {
  Drag(middle, middle + Vector2{90, 120}, 6);
  Frame();
  const float atRelease = Place();
  EXPECT_GT(atRelease, 90);
  EXPECT_EQ(view.Content().AnchoredPosition().x, 0);
  EXPECT_GT(view.Velocity().y, 100);
  Frames(20);
  EXPECT_GT(Place(), atRelease + 50);

  // A press stops the list; a finger that rests before it lifts gives no fling.
  input.Press(0, middle);
  Frame();
  const float stopped = Place();
  Frames(5);
  EXPECT_EQ(Place(), stopped);
  input.Move(0, middle + Vector2{0, 50});
  Frames(60);
  input.Release(0, middle + Vector2{0, 50});
  const float rested = Place();
  Frames(10);
  EXPECT_NEAR(Place(), rested, 0.5f);
}

TEST_F(ScrollViewTest, WhatHappensAtTheEndDependsOnTheMovement) {
  struct Case {
    ScrollView::Movement movement;
    float lowest;  // where the list may be while it is pulled 100 pixels past its start
    float highest;
    float after;
  };
  const Case cases[] = {{ScrollView::Movement::Clamped, 0, 0, 0},
                        {ScrollView::Movement::Elastic, -70, -20, 0},
                        {ScrollView::Movement::Unrestricted, -100, -80, -100}};
  for (const Case& each : cases) {
    SCOPED_TRACE(Engine::NameOf(each.movement));
    view.SetMovement(each.movement);
    input.Press(0, middle);
    input.Move(0, middle - Vector2{0, 20});
    input.Move(0, middle - Vector2{0, 120});
    Frames(60);
    EXPECT_GE(Place(), each.lowest);
    EXPECT_LE(Place(), each.highest);
    input.Release(0, middle - Vector2{0, 120});
    Frames(90);
    EXPECT_NEAR(Place(), each.after, 0.5f);
    changes = 0;
    Frames(5);
    EXPECT_EQ(changes, 0);
  }
}

TEST_F(ScrollViewTest, ThePositionIsOneAtTheTopAndCanBeAnimated) {
  EXPECT_EQ(view.NormalizedPosition(), (Vector2{0, 1}));
  view.SetVerticalPosition(0);
  EXPECT_NEAR(Place(), 700, 0.01f);
  Engine::Animate(view).To(view, &ScrollView::NormalizedPosition, &ScrollView::SetNormalizedPosition,
                           Vector2{0, 1}, 0.2f);
  Frames(15);
  EXPECT_NEAR(Place(), 0, 0.01f);

  input.Wheel(middle, {0, -1});
  Frame();
  EXPECT_NEAR(Place(), 100, 0.01f);

  // A list that fits into the view is at its start.
  view.Content().SetHeight(100);
  Frames(90);
  EXPECT_EQ(view.NormalizedPosition(), (Vector2{0, 1}));
  EXPECT_NEAR(Place(), 0, 0.5f);
}

}  // namespace
