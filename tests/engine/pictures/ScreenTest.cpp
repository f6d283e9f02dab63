/*
 * Checks the screen with a real SDL window under SDL's dummy video driver: how it fits the window,
 * when it draws again, and when the pixels of a texture are read. WindowTest builds the
 * application once the driver is chosen, and asks for the Screen so that the window exists. The
 * tests then change the scene, run FrameLoop for the components and call Draw for the picture. The
 * result is seen through a Shot, or through SDL's own renderer where a skipped drawing has to be
 * noticed.
 */
#include <SDL2/SDL.h>
#include <gtest/gtest.h>
#include <stdlib.h>

#include "Shot.h"
#include "canvas/Canvas.h"
#include "frame/FrameLoop.h"
#include "pictures/Camera.h"
#include "pictures/Sprite.h"
#include "pictures/SpriteView.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "widgets/Image.h"

namespace {

using Engine::SpriteHandle;
using Engine::The;
using Engine::Vector2;

// The sprite is set after the wait, through a reference, so the caller's handle has to outlive the
// task.
Engine::Task<> LoadInto(SpriteHandle& sprite) {
  sprite = co_await The<Engine::Pictures>().Load("test/coin");
}

// A window that nobody sees.
class WindowTest : public testing::Test {
 protected:
  WindowTest() {
    // SDL reads this variable when its video part starts, so it has to be set before the
    // application is built.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    application.emplace(Engine::Options{.assetFolder = TEST_ASSETS, .screenWidth = 540, .screenHeight = 960});
    // Asking for the Screen is what opens the window, so the tests can find it through SDL.
    The<Engine::Screen>();
  }
  ~WindowTest() override {
    // The application goes first, while the driver it was started with is still named in the
    // environment.
    application.reset();
    unsetenv("SDL_VIDEODRIVER");
  }
  // Optional, so that the constructor can set the environment before this is built.
  std::optional<Engine::Application> application;
};

TEST(Screen, SaysSoWhenThereIsNoDisplay) {
  unsetenv("DISPLAY");
  unsetenv("WAYLAND_DISPLAY");
  const Engine::Application application(Engine::Options{.assetFolder = TEST_ASSETS});
  // The application itself can be built without a display; the error comes when somebody asks for
  // the Screen.
  EXPECT_THROW(The<Engine::Screen>(), std::runtime_error);
}

TEST_F(WindowTest, TheGamesScreenKeepsItsSizeAndShapeInAnyWindow) {
  // SDL counts its windows from 1, so this is the first one.
  SDL_Window* window = SDL_GetWindowFromID(1);
  ASSERT_TRUE(window);
  SDL_SetWindowSize(window, 400, 480);  // the screen at half its size, with 65 pixels free on each side
  The<Engine::Screen>().Draw();
  // Half of 540 x 960 is 270 x 480, which leaves (400 - 270) / 2 = 65 at each side. Window points
  // count down from the top and screen points up from the bottom, so the lower left is {65, 480}
  // and the upper right is {65 + 270, 0}.
  EXPECT_EQ(The<Engine::Screen>().FromWindow({65, 480}), (Vector2{0, 0}));
  EXPECT_EQ(The<Engine::Screen>().FromWindow({335, 0}), (Vector2{540, 960}));
  const Shot shot;
  EXPECT_EQ(shot.Width(), 540);
  EXPECT_EQ(shot.Height(), 960);
}

TEST_F(WindowTest, PicturesComeBackWhenTheDeviceWasLost) {
  Engine::SceneObject& object = The<Engine::Scenes>().Active().AddObject("tile");
  object.Add<Engine::Camera>().SetOrthographicSize(16);
  Engine::SpriteView& view = object.Add<Engine::SpriteView>();
  view.SetSprite(The<Engine::Pictures>().Get("test/tile"));
  The<Engine::FrameLoop>().Frame();
  The<Engine::Screen>().Draw();
  const std::string before = Shot().At(200, 400);
  EXPECT_EQ(before, "3f8f4f");

  SDL_Event lost{};
  lost.type = SDL_RENDER_DEVICE_RESET;
  SDL_PushEvent(&lost);
  // No frame runs in between, so Draw itself has to take the event from SDL's queue and bring the
  // textures back.
  The<Engine::Screen>().Draw();
  EXPECT_EQ(Shot().At(200, 400), before);
}

// Whether the next frame is drawn over a colour that was painted before.
bool IsDrawnAnew() {
  SDL_Window* window = SDL_GetWindowFromID(1);
  // Magenta goes straight to the renderer, behind the back of the Screen. If Draw skips its work,
  // the corner pixel keeps it. Asking also draws, so a change that was waiting is used up by the
  // first call.
  SDL_SetRenderDrawColor(SDL_GetRenderer(window), 255, 0, 255, 255);
  SDL_RenderClear(SDL_GetRenderer(window));
  The<Engine::Screen>().Draw();
  std::uint32_t pixel = 0;
  const SDL_Rect corner{0, 0, 1, 1};
  SDL_RenderReadPixels(SDL_GetRenderer(window), &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
  // The mask drops the alpha, which says nothing about who painted the pixel.
  return (pixel & 0xFFFFFF) != 0xFF00FF;
}

bool IsDrawnAnewAfter(std::uint32_t eventType) {
  SDL_Event event{};
  event.type = eventType;
  SDL_PushEvent(&event);
  return IsDrawnAnew();
}

void DrawUntilStill() {
  // The limit keeps a screen that never settles from hanging the test; the check after the call
  // then fails instead.
  for (int i = 0; i < 100 && IsDrawnAnew(); ++i) {
  }
}

TEST_F(WindowTest, AStillPictureIsDrawnOnlyWhenTheWindowNeedsIt) {
  Engine::SceneObject& object = The<Engine::Scenes>().Active().AddObject("tile");
  object.Add<Engine::Camera>().SetOrthographicSize(16);
  Engine::SpriteView& view = object.Add<Engine::SpriteView>();
  view.SetSprite(The<Engine::Pictures>().Get("test/tile"));
  The<Engine::FrameLoop>().Frame();
  DrawUntilStill();
  EXPECT_FALSE(IsDrawnAnew());

  view.SetColor({1, 1, 1, 0.5f});
  EXPECT_TRUE(IsDrawnAnew()) << "another colour";
  EXPECT_FALSE(IsDrawnAnew());
  const Engine::Texture& texture = *The<Engine::Pictures>().Get("test/tile")->texture;
  // The sprite hands out its texture as const, but the test needs to change one pixel, four bytes,
  // in place.
  const_cast<Engine::Texture&>(texture).Update(0, 0, 1, 1, std::array<std::uint8_t, 4>{});
  EXPECT_TRUE(IsDrawnAnew()) << "another pixel in its texture";
  EXPECT_FALSE(IsDrawnAnew());

  for (const std::uint32_t type : {SDL_WINDOWEVENT, SDL_RENDER_DEVICE_RESET, SDL_APP_DIDENTERFOREGROUND}) {
    EXPECT_TRUE(IsDrawnAnewAfter(type)) << type;
    // One event may cause more than one new drawing, so the number is left open here.
    DrawUntilStill();
  }
  Shot();
  EXPECT_TRUE(IsDrawnAnew()) << "a screenshot";
}

bool IsSoonRead(const SpriteHandle& picture) {
  // Reading may take several frames, so this waits up to 1000 rounds of at least a millisecond.
  // The state is asked once more at the end, since the last round may have finished it.
  for (int i = 0; i < 1000 && !picture->texture->IsRead(); ++i) {
    The<Engine::FrameLoop>().Frame();
    SDL_Delay(1);
  }
  return picture->texture->IsRead();
}

TEST_F(WindowTest, PixelsAreReadOnceAComponentShowsThem) {
  const SpriteHandle coin = The<Engine::Pictures>().Get("test/coin");
  Engine::SceneObject& object = The<Engine::Scenes>().Active().AddObject("coin");
  // Inactive before the view is added, so the sprite is held but never shown until
  // SetActive(true).
  object.SetActive(false);
  object.Add<Engine::SpriteView>().SetSprite(coin);
  The<Engine::FrameLoop>().Frame();
  EXPECT_FALSE(coin->texture->IsRead());
  object.SetActive(true);
  EXPECT_TRUE(IsSoonRead(coin));
}

TEST_F(WindowTest, PixelsCanBeReadAhead) {
  SpriteHandle coin;
  Engine::Detach(LoadInto(coin));
  // Waits for the handle and not for IsRead: once Load gives a sprite, its pixels must already be
  // there.
  for (int i = 0; i < 1000 && !coin; ++i) {
    The<Engine::FrameLoop>().Frame();
    SDL_Delay(1);
  }
  ASSERT_TRUE(coin);
  EXPECT_TRUE(coin->texture->IsRead());
}

// A grey image keeps only a grey copy. If IsRead ignored it, loading could wait for ever.
TEST_F(WindowTest, APictureThatWasDrawnInGreyIsRead) {
  Engine::SceneObject& canvas =
      The<Engine::Scenes>().Active().Root().AddChild("canvas", Engine::SceneObject::Kind::Rect);
  canvas.Add<Engine::Canvas>();
  Engine::Image& image = canvas.AddChild("coin").Add<Engine::Image>();
  // Grey is set before the sprite, so the picture is never drawn in colour.
  image.SetGrey(true);
  image.SetSprite(The<Engine::Pictures>().Get("test/coin"));
  The<Engine::FrameLoop>().Frame();
  The<Engine::Screen>().Draw();
  EXPECT_TRUE(image.GetSprite()->texture->IsRead());
}

TEST_F(WindowTest, AnAtlasThatWasReadAheadOutlivesTheChangeOfScenes) {
  Engine::Template("test/PicturesAhead").Create(The<Engine::Scenes>().Active().Root());
  // The test holds no handle here, and Get alone does not start the reading. That the pixels
  // arrive is owed to what the template made.
  The<Engine::Pictures>().ReleaseUnusedNow();
  EXPECT_TRUE(IsSoonRead(The<Engine::Pictures>().Get("test/coin")));
}

}  // namespace
