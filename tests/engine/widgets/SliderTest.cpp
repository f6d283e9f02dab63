#include <cmath>
#include <vector>

#include "canvas/PressCatcher.h"
#include "engine/widgets/WidgetTest.h"
#include "widgets/Slider.h"

namespace {

using Engine::Slider;

class SliderTest : public WidgetTest {};

TEST_F(SliderTest, StaysWithinItsLimitsAndTellsRealChangesOnly) {
  Engine::SceneObject& object = Build(R"({ "components": [ { "Slider": { "fill": "Fill" } } ],
    "children": [ { "name": "Fill", "rect": { "anchors": "Stretch" } } ] })");
  Slider& slider = object.Get<Slider>();
  std::vector<float> told;
  slider.ValueChanged.Add(slider, [&](float value) { told.push_back(value); });
  for (const float value : {0.5f, 0.5f, 7.0f, 1.0f, -3.0f, std::nanf("")}) slider.SetValue(value);
  EXPECT_EQ(told, (std::vector<float>{0.5f, 1, 0}));
  slider.SetValue(0.25f);
  EXPECT_EQ(object.GetPath("Fill").Rect().AnchorMax(), (Engine::Vector2{0.25f, 1}));
}

TEST_F(SliderTest, FollowsAFingerInItsDirection) {
  struct Case {
    std::string direction;
    float value;
  };
  const Case cases[] = {{"LeftToRight", 8}, {"RightToLeft", 2}, {"BottomToTop", 3}, {"TopToBottom", 7}};
  for (const auto& [direction, value] : cases) {
    SCOPED_TRACE(direction);
    Engine::SceneObject& object = Build(R"({ "rect": { "size": [200, 200] }, "components": [
      { "PressCatcher": {} }, { "SliderControl": {} },
      { "Slider": { "maximum": 10, "isWhole": true, "direction": ")" +
                                        direction + R"(" } } ] })");
    Frame();
    const Engine::Vector2 corner = Engine::AreaOnScreen(object).min;
    Drag(corner + Engine::Vector2{100, 100}, corner + Engine::Vector2{156, 64}, 3);
    Frame();
    EXPECT_EQ(object.Get<Slider>().Value(), value);
    Engine::Destroy(object);
  }
}

}  // namespace
