/*
 * Draws small scenes on a headless screen of 40 x 40 pixels and checks single pixels and hits, for
 * order, turning, slicing and the state of the painter. WorldTest places a camera and then objects
 * around it; Look runs a frame and takes a Shot of the result. Textures are made from rows of
 * letters, so that the expected colours can be read off the test. Blue is the clear colour and
 * stands for places where nothing was drawn.
 */
#include <gtest/gtest.h>

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "Shot.h"
#include "frame/FrameLoop.h"
#include "pictures/BoxArea.h"
#include "pictures/Camera.h"
#include "pictures/Painter.h"
#include "pictures/SpriteView.h"
#include "pictures/WorldGraphics.h"
#include "scene/Scenes.h"

namespace {

using Engine::Color;
using Engine::Painter;
using Engine::SceneObject;
using Engine::SpriteView;
using Engine::The;
using Engine::Vector2;

constexpr Color kRed{1, 0, 0, 1};
constexpr Color kGreen{0, 1, 0, 1};

// Hands its drawing to a function that the test supplies, and takes a hit at every point, so
// FindHit depends on order and activity alone.
class Drawing final : public Engine::WorldGraphic {
 public:
  // Has to be set before the next frame is drawn, since calling an empty function throws.
  std::function<void(Painter&)> draw;
  void Draw(Painter& painter) override { draw(painter); }
  bool IsHit(Vector2) const override { return true; }
};

// Each letter makes 4 x 4 pixels: r, g, b, or w for white; others are black.
std::shared_ptr<Engine::Texture> MakeTexture(const std::vector<std::string>& rows) {
  // The first row decides the width, so no other row may be shorter.
  const int width = static_cast<int>(rows[0].size()) * 4;
  const int height = static_cast<int>(rows.size()) * 4;
  std::vector<std::uint8_t> pixels;
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const char letter = rows[y / 4][x / 4];
      // An 'r' gives 255, 0, 0 and a 'w' gives 255 three times. Any other letter, such as 'x',
      // gives black that still covers what is behind it.
      for (const char part : {'r', 'g', 'b'}) pixels.push_back(letter == part || letter == 'w' ? 255 : 0);
      pixels.push_back(255);
    }
  }
  const auto texture = std::make_shared<Engine::Texture>(width, height);
  texture->Update(0, 0, width, height, pixels);
  return texture;
}

// A screen of 40 x 40 pixels. The camera shows 10 x 10 units around (100, 50), so a unit is 4 pixels.
class WorldTest : public testing::Test {
 protected:
  WorldTest() {
    // Away from the origin, so that a drawing which forgets the camera's position is noticed.
    SceneObject& eye = Place("eye", {100, 50});
    // The size counts from the middle to the upper edge: 5 units up and 5 down fill 40 pixels.
    eye.Add<Engine::Camera>().SetOrthographicSize(5);
    eye.Get<Engine::Camera>().SetClearColor({0, 0, 1, 1});
  }
  SceneObject& Place(std::string name, Engine::Vector3 position) {
    SceneObject& object = The<Engine::Scenes>().Active().AddObject(std::move(name));
    object.GetTransform().SetPosition(position);
    return object;
  }
  Drawing& Draw(std::function<void(Painter&)> draw) {
    // Stands where the camera looks, so -5 to 5 in its own units covers the whole screen.
    Drawing& drawing = Place("drawing", {100, 50}).Add<Drawing>();
    drawing.draw = std::move(draw);
    return drawing;
  }
  Shot Look() {
    The<Engine::FrameLoop>().Frame();
    // Builds the Shot here, after the frame, and its constructor saves the screen.
    return {};
  }

  Engine::Application application{
      Engine::Options{.headless = true, .assetFolder = TEST_ASSETS, .screenWidth = 40, .screenHeight = 40}};
};

TEST_F(WorldTest, LayerThenOrderThenDepthThenTreeSayWhatIsOnTop) {
  struct Case {
    const char* what;
    std::function<void(Drawing& first, Drawing& second)> change;
    bool isFirstOnTop;
  };
  // The changes add up, for nothing is undone between cases. The first drawing wins by depth,
  // loses again when the second gets a higher order, and wins once more when the second moves to
  // the layer "Back" with that order kept.
  const std::vector<Case> cases{
      {"later in the tree", [](auto&, auto&) {}, false},
      {"nearer",
       [](auto& first, auto&) {
         first.Object().GetTransform().SetLocalPosition({100, 50, -1});
       },
       true},
      {"order before depth", [](auto&, auto& second) { second.SetSortingOrder(1); }, false},
      {"layer before order",
       [](auto&, auto& second) { second.SetSortingLayer(Engine::SortingLayer::FromName("Back")); }, true},
  };
  const auto fill = [](Color color) {
    return [color](Painter& painter) { painter.Fill({{-5, -5}, {5, 5}}, color); };
  };
  Drawing& first = Draw(fill(kRed));
  Drawing& second = Draw(fill(kGreen));
  for (const Case& each : cases) {
    each.change(first, second);
    EXPECT_EQ(Look().At(20, 20), each.isFirstOnTop ? "ff0000" : "00ff00") << each.what;
    // A press has to reach the same drawing that is seen on top.
    EXPECT_EQ(The<Engine::WorldGraphics>().FindHit({20, 20}).Find(), each.isFirstOnTop ? &first : &second)
        << each.what;
  }
  Engine::Destroy(first);
  second.Object().SetActive(false);
  // No frame has run since Destroy, yet neither the destroyed drawing nor the inactive one may be
  // hit.
  EXPECT_FALSE(The<Engine::WorldGraphics>().FindHit({20, 20}));
  EXPECT_EQ(Look().At(20, 20), "0000ff");
}

TEST_F(WorldTest, BoxAreasTakePressesWhereTheCameraShowsThem) {
  SceneObject& object = Place("bonus", {102, 50});
  object.GetTransform().SetRotation(90);
  // Turned by 90 degrees about (102, 50), the box covers 101 to 103 across and 50 to 53 upwards.
  // The screen begins at (95, 45) with 4 pixels a unit, so that is pixel 24 to 32 across and 20 to
  // 32 upwards. The points below lie just inside, above, below and to the right.
  object.Add<Engine::BoxArea>().SetBox({{0, -1}, {3, 1}});  // turned: 2 wide, 3 high, upwards
  The<Engine::FrameLoop>().Frame();
  const auto hits = [](Vector2 point) {
    return static_cast<bool>(The<Engine::WorldGraphics>().FindHit(point));
  };
  EXPECT_TRUE(hits({25, 31}));
  EXPECT_FALSE(hits({25, 33}));
  EXPECT_FALSE(hits({25, 19}));
  EXPECT_FALSE(hits({33, 25}));
}

TEST_F(WorldTest, SpritesAreFlippedAndTurnedAboutTheirPivot) {
  SpriteView& view = Place("sprite", {100, 50}).Add<SpriteView>();
  view.SetSprite(std::make_shared<Engine::Sprite>(Engine::Sprite{
      .name = "four", .texture = MakeTexture({"rg", "bw"}), .source = {{0, 0}, {8, 8}}, .size = {8, 8}}));

  struct Case {
    bool flipX;
    bool flipY;
    float turn;
    std::string corners;  // upper left, upper right, lower left, lower right
  };
  // A turn goes against the clock: at 90 degrees the green upper right corner comes to the upper
  // left. Flipping in x and turning by 180 degrees gives the same as flipping in y alone, so the
  // third and the last case match.
  const std::vector<Case> cases{
      {false, false, 0, "ff0000 00ff00 0000ff ffffff"},  {true, false, 0, "00ff00 ff0000 ffffff 0000ff"},
      {false, true, 0, "0000ff ffffff ff0000 00ff00"},   {false, false, 90, "00ff00 ffffff ff0000 0000ff"},
      {true, false, 180, "0000ff ffffff ff0000 00ff00"},
  };
  for (const Case& each : cases) {
    view.SetFlipX(each.flipX);
    view.SetFlipY(each.flipY);
    view.Object().GetTransform().SetRotation(each.turn);
    const Shot shot = Look();
    // The sprite covers pixels 4 to 36 both ways, so 6 and 33 lie well inside its corners.
    EXPECT_EQ(shot.At(6, 33) + " " + shot.At(33, 33) + " " + shot.At(6, 6) + " " + shot.At(33, 6),
              each.corners)
        << each.flipX << each.flipY << " " << each.turn;
  }
}

TEST_F(WorldTest, LargeTurnedSpritesTakeNothingFromTheirNeighboursInTheTexture) {
  SpriteView& view = Place("sprite", {100, 50}).Add<SpriteView>();
  const std::string half(100, 'r');
  // Red fills the 400 pixels of the source and green begins right beside it. The screen shows only
  // about 12 of the 400 units, around the middle of the sprite, so green on it would come from
  // texture coordinates that are far off.
  view.SetSprite(
      std::make_shared<Engine::Sprite>(Engine::Sprite{.name = "rays",
                                                      .texture = MakeTexture({half + std::string(100, 'g')}),
                                                      .source = {{0, 0}, {400, 4}},
                                                      .size = {400, 400}}));
  view.Object().GetTransform().SetRotation(10);
  const Shot shot = Look();
  for (const int place : {1, 20, 38}) EXPECT_EQ(shot.At(place, place), "ff0000");
}

TEST_F(WorldTest, SlicedBordersKeepTheirSizeAndTilesAreCut) {
  SpriteView& view = Place("sprite", {100, 50}).Add<SpriteView>();
  view.SetSprite(
      std::make_shared<Engine::Sprite>(Engine::Sprite{.name = "frame",
                                                      .texture = MakeTexture({"www", "wxw", "www"}),
                                                      .source = {{0, 0}, {12, 12}},
                                                      .size = {3, 3},
                                                      .border = {1, 1, 1, 1}}));
  view.SetSize({8, 5});  // from pixel 4 to 36 across, and from 10 to 30 upwards
  const auto row = [this](int y) {
    const Shot shot = Look();
    std::string colors;
    // One sample in each 4 pixels, which is one for each unit: the 8 units of the sprite with one
    // of background at either side.
    for (int x = 2; x < 40; x += 4)
      colors += shot.At(x, y) == "0000ff" ? '-' : shot.At(x, y) == "ffffff" ? 'O' : '#';
    return colors;
  };
  view.SetMode(SpriteView::Mode::Sliced);
  EXPECT_EQ(row(12), "-OOOOOOOO-");
  // The border stays one unit wide, and the middle is stretched from one unit to six.
  EXPECT_EQ(row(20), "-O######O-");
  view.SetMode(SpriteView::Mode::Tiled);
  // Here the whole picture of 3 units repeats from the lower left, borders included. Eight units
  // hold two tiles and two thirds of another, which ends after its black part. Pixel 16 is 1.5
  // units above the lower edge, in the middle row of the first tile.
  EXPECT_EQ(row(16), "-O#OO#OO#-");
}

TEST_F(WorldTest, ThePaintersStateFadesCutsAndGreys) {
  const auto texture = MakeTexture({"r"});
  Draw([&](Painter& painter) {
    Painter::State state = painter.GetState();
    // Draws a strip 2 units wide over the full height. The four calls fill pixels 0 to 8, 8 to 16,
    // 16 to 24 and 24 to 32, and the samples at 3, 11, 19 and 27 take one from each.
    const auto draw = [&](float left) {
      painter.SetState(state);
      painter.Draw(*texture, {{0, 0}, {4, 4}}, {{left, -5}, {left + 2, 5}}, Color::White());
    };
    draw(-5);
    state.alpha = 0.5f;
    draw(-3);
    state.alpha = 1;
    state.isGrey = true;
    draw(-1);
    // The clip is in screen pixels from the lower left, not in units: row 2 is still drawn and row
    // 3 is not. Grey stays on for this strip.
    state.clip = {{0, 0}, {40, 3}};
    draw(1);
  });
  const Shot red = Look();
  EXPECT_EQ(red.At(3, 20), "ff0000");
  EXPECT_EQ(red.At(11, 20), "80007f") << "half of it, half of the blue behind";
  // Red counts for 0.299 of the brightness, and 0.299 x 255 is about 76, or 4c.
  EXPECT_EQ(red.At(19, 20), "4c4c4c");
  EXPECT_EQ(red.At(27, 2), "4c4c4c");
  EXPECT_EQ(red.At(27, 3), "0000ff");

  // 4 x 4 pixels of four bytes each.
  const std::vector<std::uint8_t> white(64, 255);
  texture->Update(0, 0, 4, 4, white);
  const Shot changed = Look();
  EXPECT_EQ(changed.At(3, 20), "ffffff") << "a texture can change after it was drawn";
  // The strip in grey has to follow the change too, and must not keep a grey copy of the old red.
  EXPECT_EQ(changed.At(19, 20), "ffffff");
}

}  // namespace
