#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "engine/pictures/Shot.h"
#include "frame/FrameLoop.h"
#include "scene/Scenes.h"
#include "widgets/Text.h"

namespace {

using Engine::Axis;
using Engine::Color;
using Engine::SceneObject;
using Engine::The;
using Engine::Vector2;

class TextTest : public testing::Test {
 protected:
  TextTest() {
    canvas.SetActive(false);
    canvas.Add<Engine::Canvas>();
    canvas.SetActive(true);
  }
  Engine::Text& AddText(Vector2 size) {
    SceneObject& object = canvas.AddChild("text");
    object.Rect().SetSizeDelta(size);
    return object.Add<Engine::Text>();
  }

  Engine::Application application{
      Engine::Options{.headless = true, .assetFolder = TEST_ASSETS, .screenWidth = 200, .screenHeight = 200}};
  SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("canvas", SceneObject::Kind::Rect);
};

TEST_F(TextTest, TheSizeItWantsFollowsTextAndWidth) {
  Engine::Text& text = AddText({1000, 50});
  text.SetText("some words");
  const float width = text.SizeAlong(Axis::Horizontal).preferred;
  const float line = text.SizeAlong(Axis::Vertical).preferred;

  text.Object().Rect().SetWidth(width);
  EXPECT_EQ(text.SizeAlong(Axis::Vertical).preferred, line) << "a text fits the width it asks for";
  text.Object().Rect().SetWidth(width * 0.8f);
  EXPECT_GT(text.SizeAlong(Axis::Vertical).preferred, line * 1.5f);
  EXPECT_EQ(text.Layout().LineCount(), 2u);

  text.SetText("some words and more");
  EXPECT_GT(text.SizeAlong(Axis::Horizontal).preferred, width);
  text.SetText("some");
  EXPECT_EQ(text.SizeAlong(Axis::Vertical).preferred, line);
  EXPECT_EQ(text.Layout().LineCount(), 1u);
}

// Full blocks, so that the middle of a character surely has its colour.
TEST_F(TextTest, LettersAreSeenWhereTheLayoutPutsThem) {
  Engine::Text& text = AddText({200, 200});
  text.SetStyle({.size = 40});
  text.SetColor(Color{0, 0, 1, 1});
  text.SetText("█<color=#FF0000>█ █");
  const auto expectSeen = [&] {
    const Shot shot;
    const auto at = [&](std::size_t character) {
      const Vector2 center = text.Layout().CharacterAreas()[character].Center();
      return shot.At(static_cast<int>(center.x), static_cast<int>(center.y));
    };
    EXPECT_EQ(at(0), "0000ff");
    EXPECT_EQ(at(1), "ff0000");
    EXPECT_EQ(at(2), "000000");
    EXPECT_EQ(at(3), "ff0000");
  };
  The<Engine::FrameLoop>().Frame();
  expectSeen();

  // More letters than the atlas holds make it start over.
  SceneObject& other = AddText({10, 10}).Object();
  const auto generation = The<Engine::GlyphAtlas>().Generation();
  for (float size = 100; size < 140; size += 2) {
    other.Get<Engine::Text>().SetStyle({.size = size});
    other.Get<Engine::Text>().SetText("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ");
    The<Engine::FrameLoop>().Frame();
    Shot();
  }
  EXPECT_GT(The<Engine::GlyphAtlas>().Generation(), generation);
  Destroy(other);
  The<Engine::FrameLoop>().Frame();
  expectSeen();
}

}  // namespace
