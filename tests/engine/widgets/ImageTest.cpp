#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "engine/pictures/Shot.h"
#include "frame/FrameLoop.h"
#include "pictures/Sprite.h"
#include "scene/Scenes.h"
#include "widgets/Image.h"

namespace {

using Engine::Image;
using Engine::SceneObject;
using Engine::The;

TEST(ImageTest, FillsFromItsOriginAsFarAsItShould) {
  using enum Image::FillWay;
  using enum Image::FillOrigin;
  Engine::Application application{
      Engine::Options{.headless = true, .assetFolder = TEST_ASSETS, .screenWidth = 80, .screenHeight = 40}};
  SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("canvas", SceneObject::Kind::Rect);
  canvas.Add<Engine::Canvas>();
  SceneObject& object = canvas.AddChild("image");
  object.Rect().Fill();
  Image& image = object.Add<Image>();
  image.SetMode(Image::Mode::Filled);

  const struct {
    Image::FillWay way;
    Image::FillOrigin origin;
    bool clockwise;
    float amount;
    const char* seen;  // the quarters upper left, upper right, lower left, lower right
  } cases[] = {
      {Horizontal, Left, true, 0.5f, "X-X-"},      {Horizontal, Right, true, 0.5f, "-X-X"},
      {Vertical, Bottom, true, 0.5f, "--XX"},      {Vertical, Top, true, 0.5f, "XX--"},
      {Radial360, Top, true, 0.25f, "-X--"},       {Radial360, Top, true, 0.75f, "-XXX"},
      {Radial360, Top, false, 0.25f, "X---"},      {Radial360, Left, true, 0.5f, "XX--"},
      {Radial180, Bottom, true, 0.5f, "X-X-"},     {Radial180, Left, false, 0.5f, "--XX"},
      {Radial90, BottomLeft, true, 0.45f, "X---"}, {Radial90, BottomLeft, false, 0.45f, "---X"},
      {Radial360, Bottom, true, 0, "----"},        {Radial360, Bottom, true, 7, "XXXX"},
  };
  for (const auto& each : cases) {
    image.SetFill(each.way, each.origin, each.clockwise);
    image.SetFillAmount(each.amount);
    The<Engine::FrameLoop>().Frame();
    const Shot shot;
    std::string seen;
    for (const int y : {31, 11}) {
      for (const int x : {20, 60}) seen += shot.At(x, y) == "ffffff" ? 'X' : '-';
    }
    EXPECT_EQ(seen, each.seen) << NameOf(each.way) << " " << NameOf(each.origin) << " " << each.amount;
  }
}

TEST(ImageTest, PicturesTurnWhateverTheirSize) {
  constexpr int kSize = 1600;
  Engine::Application application{Engine::Options{
      .headless = true, .assetFolder = TEST_ASSETS, .screenWidth = kSize, .screenHeight = kSize}};
  const auto texture = std::make_shared<Engine::Texture>(kSize, kSize);
  std::vector<std::uint8_t> row;
  for (int x = 0; x < kSize; ++x) {  // red at the left, blue at the right
    const std::uint8_t red = x < kSize / 2 ? 255 : 0;
    row.insert(row.end(), {red, 0, static_cast<std::uint8_t>(255 - red), 255});
  }
  for (int y = 0; y < kSize; ++y) texture->Update(0, y, kSize, 1, row);
  SceneObject& canvas = The<Engine::Scenes>().Active().AddObject("canvas", SceneObject::Kind::Rect);
  canvas.Add<Engine::Canvas>();
  SceneObject& object = canvas.AddChild("image");
  object.Rect().Fill();
  object.Rect().SetLocalRotation({0, 0, 45});
  object.Add<Image>().SetSprite(std::make_shared<Engine::Sprite>(
      Engine::Sprite{.texture = texture, .source = {{0, 0}, {kSize, kSize}}, .size = {kSize, kSize}}));
  The<Engine::FrameLoop>().Frame();

  const Shot shot;
  for (const int x : {300, 800, 1300}) {
    EXPECT_EQ(shot.At(x, kSize - x - 100), "ff0000") << x;
    EXPECT_EQ(shot.At(x, kSize - x + 100), "0000ff") << x;
  }

  // A small picture turned by 90 degrees, which SDL alone would distort.
  object.Rect().SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  object.Rect().SetSizeDelta({200, 200});
  object.Rect().SetLocalRotation({0, 0, 90});
  The<Engine::FrameLoop>().Frame();
  const Shot quarter;
  for (const int x : {kSize / 2 - 50, kSize / 2 + 50}) {
    EXPECT_EQ(quarter.At(x, kSize / 2 - 50), "ff0000") << x;
    EXPECT_EQ(quarter.At(x, kSize / 2 + 50), "0000ff") << x;
  }
}

}  // namespace
