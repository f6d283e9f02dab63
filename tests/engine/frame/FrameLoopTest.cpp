#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "application/Application.h"
#include "data/FileWorker.h"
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

// A battle moves on with each frame, so a slow disk must not cause more of them.
TEST(FrameLoopTest, ASimulatedFrameWaitsForFiles) {
  const Engine::Application application{Engine::Options{.headless = true}};
  bool isAnswered = false;
  Engine::The<Engine::FileWorker>().Ask(
      [] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        return std::string();
      },
      [&](const Engine::FileAnswer&) { isAnswered = true; });
  EXPECT_FALSE(Engine::The<Engine::FrameLoop>().SimulateFrame(1));
  EXPECT_TRUE(isAnswered);
}

}  // namespace
