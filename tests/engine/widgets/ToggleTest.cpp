#include "canvas/PressCatcher.h"
#include "engine/widgets/WidgetTest.h"
#include "widgets/Toggle.h"
#include "widgets/ToggleGroup.h"

namespace {

using Engine::Toggle;

class ToggleTest : public WidgetTest {
 protected:
  ToggleTest() {
    for (Toggle* toggle : {&one, &two}) {
      toggle->ValueChanged.Add(*toggle, [this, toggle](bool on) {
        told += toggle->Object().Name() + (on ? " on" : " off") + (one.IsOn() && two.IsOn() ? "!, " : ", ");
      });
    }
    Frame();
  }
  std::string Told() { return std::exchange(told, {}); }

  Engine::SceneObject& root = Build(R"({ "components": [ { "ToggleGroup": {} } ], "children": [
    { "name": "One", "rect": { "position": [-100, 0] }, "children": [ { "name": "Mark" } ],
      "components": [ { "PressCatcher": {} }, { "Toggle": { "group": "", "isOn": true, "mark": "One/Mark" } } ] },
    { "name": "Two", "rect": { "position": [100, 0] },
      "components": [ { "PressCatcher": {} }, { "Toggle": { "group": "" } } ] } ] })");
  Toggle& one = root.GetPath("One").Get<Toggle>();
  Toggle& two = root.GetPath("Two").Get<Toggle>();
  std::string told;
};

TEST_F(ToggleTest, AGroupSwitchesTheOthersOffBeforeItTellsTheNewOne) {
  Tap(two.Object());
  EXPECT_EQ(Told(), "One off, Two on, ");
  EXPECT_FALSE(root.GetPath("One/Mark").IsActive());
  EXPECT_EQ(root.Get<Engine::ToggleGroup>().Selected(), &two);
  two.SetIsOn(true);
  EXPECT_EQ(Told(), "");
  one.SetIsOnWithoutNotice(true);
  EXPECT_EQ(Told(), "");
  EXPECT_FALSE(two.IsOn());
}

TEST_F(ToggleTest, TheLastOneGoesOffOnlyInAGroupThatAllowsIt) {
  Tap(one.Object());
  EXPECT_TRUE(one.IsOn());
  EXPECT_EQ(Told(), "");
  root.Get<Engine::ToggleGroup>().SetAllowsNone(true);
  Tap(one.Object());
  EXPECT_EQ(Told(), "One off, ");
}

}  // namespace
