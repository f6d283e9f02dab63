#include "canvas/CanvasGroup.h"
#include "canvas/PressCatcher.h"
#include "engine/widgets/WidgetTest.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace {

using Engine::Button;
using Engine::Color;

class ButtonTest : public WidgetTest {
 protected:
  ButtonTest() {
    button.Clicked.Add(button, [this] { ++clicks; });
    Frame();
  }
  Button& button = Build(R"({ "components": [
    { "Image": { "color": "#FF0000" } },
    { "Button": { "pressed": { "tint": "#808080" }, "disabled": { "tint": "#FFFFFF80" } } } ] })")
                       .Get<Button>();
  Engine::Image& image = button.Object().Get<Engine::Image>();
  int clicks = 0;
};

TEST_F(ButtonTest, IsLockedByItselfAndByTheGroupsAbove) {
  Tap(button.Object());
  EXPECT_EQ(clicks, 1);

  button.SetInteractable(false);
  EXPECT_EQ(button.GetLook(), Button::Look::Disabled);
  Tap(button.Object());
  button.SetInteractable(true);

  auto& group = canvas.Add<Engine::CanvasGroup>();
  group.SetInteractable(false);
  Frame();
  EXPECT_EQ(button.GetLook(), Button::Look::Disabled);
  Tap(button.Object());
  EXPECT_EQ(clicks, 1);
  group.SetInteractable(true);
  Tap(button.Object());
  EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonTest, GivesTheColourBackThatItsPictureHadOrReceived) {
  const Engine::Vector2 point = Engine::AreaOnScreen(button.Object()).Center();
  input.Press(0, point);
  Frame();
  EXPECT_EQ(image.GetColor().ToHex(), "#800000FF");
  input.Release(0, point);
  Frame();
  EXPECT_EQ(image.GetColor().ToHex(), "#FF0000FF");

  input.Press(0, point);
  Frame();
  image.SetColor({0, 1, 0, 1});
  button.Object().SetActive(false);
  Frame();
  button.Object().SetActive(true);
  EXPECT_EQ(image.GetColor().ToHex(), "#00FF00FF");
  input.Release(0, point);
  Frame();
  EXPECT_EQ(button.GetLook(), Button::Look::Normal);
  EXPECT_EQ(clicks, 1);
}

}  // namespace
