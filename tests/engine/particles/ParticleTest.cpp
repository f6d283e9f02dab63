#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "application/Random.h"
#include "engine/pictures/Shot.h"
#include "frame/FrameLoop.h"
#include "particles/ParticleView.h"
#include "pictures/Camera.h"
#include "scene/Scenes.h"

namespace {

using Engine::ParticleView;
using Engine::SceneObject;
using Engine::The;

class ParticleTest : public testing::Test {
 protected:
  ParticleView& Add(const char* settings) {
    ParticleView& view = The<Engine::Scenes>().Active().AddObject("particles").Add<ParticleView>();
    Engine::ReadStrictly(Engine::Json::Parse(settings), view, "test");
    return view;
  }

  Engine::Application application{Engine::Options{
      .headless = true, .assetFolder = TEST_ASSETS, .seed = 5, .screenWidth = 40, .screenHeight = 40}};
};

TEST_F(ParticleTest, ComeAndGoInTheirTime) {
  const struct {
    const char* what;
    const char* settings;
    const char* counts;  // after each half second
  } cases[] = {
      {"a rate", R"({"rate": 10, "lifetime": 1})", "5 10 5 0 0 "},
      {"a loop", R"({"rate": 10, "lifetime": 1, "loops": true})", "5 10 10 10 10 "},
      {"bursts", R"({"bursts": [{"count": 3}, {"time": 0.75, "count": 4}], "lifetime": 0.7})", "3 4 0 0 0 "},
      {"bursts of a loop", R"({"bursts": [{"count": 3}], "lifetime": 0.6, "loops": true})", "3 0 3 0 3 "},
      {"a delay", R"({"bursts": [{"count": 3}], "lifetime": 0.6, "delay": 0.75})", "0 3 0 0 0 "},
      {"a limit", R"({"rate": 1000, "most": 20, "loops": true})", "20 20 20 20 20 "},
      {"twice as fast", R"({"rate": 10, "simulationSpeed": 2})", "10 0 0 0 0 "},
  };
  for (const auto& each : cases) {
    ParticleView& view = Add(each.settings);
    view.Play();
    std::string counts;
    for (int half = 0; half < 5; ++half) {
      for (int i = 0; i < 32; ++i) view.Advance(1.0f / 64);
      counts += std::to_string(view.Count()) + " ";
    }
    EXPECT_EQ(counts, each.counts) << each.what;
    EXPECT_EQ(view.IsAlive(), view.settings.loops) << each.what;
  }
}

TEST_F(ParticleTest, SystemsBelowPlayAlong) {
  ParticleView& above = Add(R"({"bursts": [{}], "lifetime": 0.1})");
  ParticleView& below = above.Object().AddChild("below").Add<ParticleView>();
  below.settings.rate = 100;
  below.settings.loops = true;
  const auto pass = [](int frames) {
    for (int i = 0; i < frames; ++i) The<Engine::FrameLoop>().Frame();
  };
  above.Play();
  pass(90);
  EXPECT_EQ(above.Count(), 0u);
  EXPECT_GT(below.Count(), 0u);
  EXPECT_TRUE(above.IsAlive());
  above.Stop();
  EXPECT_TRUE(above.IsAlive()) << "what flies may finish";
  above.Clear();
  EXPECT_FALSE(above.IsAlive());
  above.PlayAlone();
  pass(1);
  EXPECT_EQ(below.Count(), 0u);
}

TEST_F(ParticleTest, StayBehindInTheWorldAndLeaveTheGamesChancesAlone) {
  SceneObject& eye = The<Engine::Scenes>().Active().AddObject("eye");
  eye.Add<Engine::Camera>().SetOrthographicSize(20);  // a pixel a unit
  const auto chances = The<Engine::Random>().GetState();
  for (const bool inWorld : {true, false}) {
    ParticleView& view = Add(R"({"bursts": [{}], "startSpeed": 0, "startSize": 4, "lifetime": 9})");
    view.settings.inWorld = inWorld;
    view.Object().GetTransform().SetLocalScale(2);
    view.Play();
    The<Engine::FrameLoop>().Frame();
    view.Object().GetTransform().SetPosition({10, 10});
    The<Engine::FrameLoop>().Frame();
    const Shot shot;
    EXPECT_EQ(shot.At(23, 20) == "ffffff", inWorld);
    EXPECT_EQ(shot.At(33, 30) == "ffffff", !inWorld);
    Engine::Destroy(view);
  }
  EXPECT_EQ(The<Engine::Random>().GetState(), chances);
}

}  // namespace
