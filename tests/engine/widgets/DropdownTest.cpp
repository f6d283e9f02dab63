#include "canvas/PressCatcher.h"
#include "engine/widgets/WidgetTest.h"
#include "widgets/Dropdown.h"
#include "widgets/Text.h"

namespace {

using Engine::Dropdown;

class DropdownTest : public WidgetTest {};

TEST_F(DropdownTest, ShowsItsOptionsInAListUntilOneIsChosenOrAPressGoesElsewhere) {
  Engine::SceneObject& object = Build(R"({ "name": "Kind",
    "components": [ { "PressCatcher": {} }, { "Dropdown": {
      "options": [ { "text": "Gold" }, { "text": "Crystals" }, { "text": "Tokens" } ],
      "caption": "Caption", "list": "test/DropdownList", "row": "test/DropdownRow" } } ],
    "children": [ { "name": "Caption", "components": [ { "Text": {} } ] } ] })");
  Dropdown& dropdown = object.Get<Dropdown>();
  std::string told;
  dropdown.ValueChanged.Add(dropdown, [&](int value) { told += std::to_string(value) + " "; });
  Engine::Text& caption = object.GetPath("Caption").Get<Engine::Text>();
  Frame();
  EXPECT_EQ(caption.GetText(), "Gold");

  Tap(object);
  ASSERT_TRUE(dropdown.IsOpen());
  EXPECT_EQ(object.ChildCount(), 2);
  Engine::SceneObject& row = object.GetPath("List/DropdownList/DropdownRow[2]");
  EXPECT_EQ(row.GetBelow<Engine::Text>().GetText(), "Tokens");
  row.Rect().SetAnchoredPosition({0, -300});
  Tap(row);
  EXPECT_FALSE(dropdown.IsOpen());
  EXPECT_EQ(object.ChildCount(), 1);
  EXPECT_EQ(caption.GetText(), "Tokens");

  Tap(object);
  input.Press(0, {5, 5});
  input.Release(0, {5, 5});
  Frame();
  EXPECT_FALSE(dropdown.IsOpen());

  dropdown.SetValueWithoutNotice(1);
  dropdown.SetValue(1);
  EXPECT_EQ(told, "2 ");
  dropdown.SetOptions({{"Gold", {}}});
  EXPECT_EQ(told, "2 0 ");
}

}  // namespace
