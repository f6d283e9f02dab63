#include <gtest/gtest.h>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "pictures/Sprite.h"
#include "scene/Scenes.h"
#include "shelf/leagues/NotchProgressView.h"
#include "support/JoinedAssets.h"
#include "widgets/Image.h"

namespace {

using Engine::The;

// "x" for each notch that is reached, "." for all others, as the layout places them.
std::string Row(const Engine::SceneObject& view) {
  std::string row;
  for (std::size_t i = 0; i < view.ChildCount(); ++i) {
    const Engine::SceneObject& notch = view.Child(i);
    if (!notch.IsActive()) continue;
    const bool isReached =
        notch.Get<Engine::Image>().GetSprite() == The<Engine::Pictures>().Get("season/notch_reached");
    row += isReached ? "x" : ".";
  }
  return row;
}

TEST(NotchProgressView, PutsTheReachedOnesFirst) {
  const JoinedAssets assets(GAME_ASSETS, TEST_ASSETS);
  const Engine::Application application{{.headless = true, .assetFolder = assets.Path()}};
  auto& view = Engine::Template("season/Notches")
                   .Create(The<Engine::Scenes>().Active().Root())
                   .Get<Quenvale::GameCore::Features::PVPArena::NotchProgressView>();
  const struct {
    int total;
    int active;
    const char* row;
  } cases[] = {{5, 2, "xx..."}, {3, 3, "xxx"}, {5, 3, "xxx.."}, {4, 0, "...."}, {0, 0, ""}};
  for (const auto& [total, active, row] : cases) {
    view.UpdateNotches(total, active);
    for (int frame = 0; frame < 20; ++frame) The<Engine::FrameLoop>().Frame(0.05);
    EXPECT_EQ(Row(view.Object()), row);
  }
}

}  // namespace
