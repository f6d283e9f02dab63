#include "device/Device.h"
#include "engine/widgets/WidgetTest.h"
#include "libs/platform/KeyboardUtility.h"
#include "libs/ui/ColorUtils.h"
#include "libs/ui/FakePointerEventData.h"
#include "libs/ui/INestedDragHelper.h"
#include "libs/ui/PinchZoomUI.h"
#include "scene/ComponentType.h"
#include "widgets/ScrollView.h"
#include "widgets/TextInput.h"

namespace {

using namespace Quenvale::GameCore;
using Engine::SceneObject;
using Engine::The;

class DraggedRow final : public Engine::Component, public INestedDragHelper {
 public:
  bool CanInteract() override { return true; }
  void OnInitializePotentialDrag(const Engine::PointerEvent&) override { drags = "potential"; }
  void OnBeginDrag(const Engine::PointerEvent&) override { drags += " begin"; }
  void OnDrag(const Engine::PointerEvent&) override { drags += " drag"; }
  void OnEndDrag(const Engine::PointerEvent&) override { drags += " end"; }
  std::string drags;
};
const Engine::ComponentType<DraggedRow> type;

class InputComponentsTest : public WidgetTest {};

TEST_F(InputComponentsTest, TellsOfAPinch) {
  auto& pinch = Build(R"({ "rect": { "anchors": "Stretch", "margins": [0, 0, 0, 0] },
                           "components": [ { "PressCatcher": {} }, { "PinchZoomUI": {} } ] })")
                    .Get<PinchZoomUI>();
  std::string told;
  pinch.OnPinchStarted.Add(pinch, [&] { told += "started "; });
  pinch.OnPinchEnded.Add(pinch, [&] { told += "ended "; });
  Frame();
  input.Press(0, {500, 900});
  input.Press(1, {600, 900});
  Frame();
  EXPECT_TRUE(pinch.InPinch());
  // Both fingers begin to drag, then one of them moves on alone.
  input.Move(0, {400, 900});
  input.Move(1, {700, 900});
  Frame();
  EXPECT_FLOAT_EQ(pinch.ScaleDiff(), -0.2f);
  input.Press(2, {300, 900});
  input.Move(1, {705, 900});
  input.Move(1, {710, 900});
  Frame();
  EXPECT_FLOAT_EQ(pinch.ScaleDiff(), -0.01f);
  input.Release(2, {300, 900});
  input.Release(0, {400, 900});
  input.Release(1, {710, 900});
  Frame();
  EXPECT_EQ(told, "started ended ");
}

TEST_F(InputComponentsTest, HandsDragsThatItCannotUseToTheScrollViewAround) {
  const SceneObject& list = Build(R"({ "rect": { "size": [200, 200] },
    "components": [ { "ScrollView": { "content": "Content", "isHorizontal": false } } ],
    "children": [ { "name": "Content", "rect": { "size": [200, 1000] }, "children": [
      { "name": "Row", "rect": { "size": [200, 1000] },
        "components": [ { "PressCatcher": {} }, { "DraggedRow": {} }, { "NestedScrollDrag": { "horizontal": true } } ]
      } ] } ] })");
  auto& row = list.GetPath("Content/Row").Get<DraggedRow>();
  const Engine::Vector2 start = Engine::AreaOnScreen(list).Center();
  Frame();
  const float before = list.Get<Engine::ScrollView>().VerticalPosition();

  Drag(start, start + Engine::Vector2{90, 5}, 3);
  Frame();
  EXPECT_EQ(row.drags.substr(0, 15), "potential begin");
  EXPECT_TRUE(row.drags.ends_with(" end"));
  EXPECT_EQ(list.Get<Engine::ScrollView>().VerticalPosition(), before);

  Drag(start, start + Engine::Vector2{5, 90}, 3);
  Frame();
  EXPECT_EQ(row.drags, "potential");
  EXPECT_NE(list.Get<Engine::ScrollView>().VerticalPosition(), before);
}

TEST_F(InputComponentsTest, AButtonLetsWriteInAFieldAndTheKeyboardIsWatched) {
  EXPECT_EQ(KeyboardUtility::OnKeyboardHeightRatioChanged(), nullptr);
  EXPECT_EQ(KeyboardUtility::HeightRatio(), 0);
  const SceneObject& form = Build(R"({ "children": [
    { "name": "Keyboard", "components": [ { "KeyboardUtility": {} } ] },
    { "name": "Field", "rect": { "position": [0, 300] },
      "components": [ { "SubmitableInputField": { "view": "Field/Text" } } ],
      "children": [ { "name": "Text", "components": [ { "Text": {} } ] } ] },
    { "name": "Write", "components": [ { "PressCatcher": {} }, { "Button": {} },
      { "InputFieldButton": { "button": "Write", "inputField": "Field" } } ] } ] })");
  Frame();
  ASSERT_NE(KeyboardUtility::OnKeyboardHeightRatioChanged(), nullptr);
  float ratio = 0;
  KeyboardUtility::OnKeyboardHeightRatioChanged()->Add(form, [&](float changed) { ratio = changed; });
  Tap(form.GetPath("Write"));
  Frame();
  EXPECT_TRUE(form.GetPath("Field").Get<Engine::TextInput>().IsFocused());
  EXPECT_GT(ratio, 0);

  // A later KeyboardUtility removes itself, and the listeners stay.
  const SceneObject& later = Build(R"({ "components": [ { "KeyboardUtility": {} } ] })");
  Frame();
  EXPECT_FALSE(later.Find<KeyboardUtility>());
  input.SetFocus(nullptr);
  Frame();
  EXPECT_EQ(ratio, 0);
}

TEST_F(InputComponentsTest, LetsTheKeyboardCorrectWhatThePlayerSees) {
  using Type = Engine::TextInput::InputType;
  for (const auto& [hides, type] : {std::pair{"true", Type::Standard}, {"false", Type::AutoCorrect}}) {
    const SceneObject& field =
        Build(R"({ "components": [ { "TextInput": { "view": "Text", "hidesKeyboardLine": )" +
              std::string(hides) + R"( } }, { "InputFieldConfigurator": {} } ],
      "children": [ { "name": "Text", "components": [ { "Text": {} } ] } ] })");
    Frame();
    EXPECT_EQ(field.Get<Engine::TextInput>().GetInputType(), type);
  }
}

TEST_F(InputComponentsTest, FitsTheDragThresholdToTheScreenOnce) {
  input.SetDragThreshold(10);
  The<Engine::Device>().SetDensity(420);
  for (int scene = 0; scene < 2; ++scene) {
    Build(R"({ "components": [ { "DragCorrector": {} } ] })");
    Frame();
    EXPECT_EQ(input.DragThreshold(), 20);
  }
}

TEST_F(InputComponentsTest, MakesAnEventAtTheFirstFinger) {
  EXPECT_EQ(FakePointerEventData::Generate().position, Engine::Vector2());
  input.Press(1, {30, 40});
  Frame();
  EXPECT_EQ(FakePointerEventData::Generate().position, (Engine::Vector2{30, 40}));
  EXPECT_EQ(FakePointerEventData::Generate().pointer, 0);
}

TEST(ColorUtilsTest, ReadsRedFromTheHighestByte) {
  EXPECT_EQ(ColorUtils::FromHex(0xFF000080), (Engine::Color{1, 0, 0, 128 / 255.0f}));
}

}  // namespace
