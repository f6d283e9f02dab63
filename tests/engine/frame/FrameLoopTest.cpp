#include <gtest/gtest.h>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"

namespace {

struct Listener {
  Engine::Lifetime lifetime;
};

TEST(FrameLoopTest, MakesAsManyFramesAsWantedButNeverMoreThanSixtyASecond) {
  for (const auto& [wanted, made] : {std::pair{30, 30}, {60, 60}, {90, 60}}) {
    const Engine::Application application{Engine::Options{.headless = true}};
    auto& loop = Engine::The<Engine::FrameLoop>();
    loop.SetTargetFrameRate(wanted);
    const Listener listener;
    loop.PreUpdate.Add(listener, [&] { loop.Quit(); });
    loop.Run();
    EXPECT_FLOAT_EQ(Engine::The<Engine::Clock>().FrameTime(), 1.0f / static_cast<float>(made));
  }
}

}  // namespace
