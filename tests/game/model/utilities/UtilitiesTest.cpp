#include <gtest/gtest.h>

#include <memory>

#include "application/Random.h"
#include "core/clock/GameClockTest.h"
#include "game/model/utilities/ProbabilitiesExtensions.h"
#include "game/model/utilities/Timer.h"

namespace {

using Quenvale::Emberfield::Utils::Timer;
using Quenvale::Emberfield::Utils::ProbabilitiesExtensions::GetIndexByWeight;

class TimerTest : public GameClockTest {
 protected:
  TimerTest() { Start(); }
  void Pass(int seconds) {
    for (int i = 0; i < seconds; ++i) Frame(1);
    Frame(0);
  }

  int calls = 0;
  std::function<void()> count = [this] { ++calls; };
};

TEST_F(TimerTest, CallsOnceWhenItsTimeHasCome) {
  Timer timer(5, count);
  EXPECT_EQ(timer.CountdownValue(), 5);
  Pass(3);
  EXPECT_EQ(calls, 0);
  EXPECT_EQ(timer.TimerValue(), 3);
  EXPECT_DOUBLE_EQ(timer.NormalizedProgress(), 0.4);
  Pass(3);
  EXPECT_EQ(calls, 1);
  timer.AddTime(1);
  Pass(3);
  EXPECT_EQ(calls, 1);
}

TEST_F(TimerTest, FiresInTheFrameAfterACompletion) {
  Pass(1);
  Timer timer(100, count);
  timer.Complete();
  EXPECT_EQ(calls, 0);
  Frame(0);
  EXPECT_EQ(calls, 1);
  timer.SetTime(-3);
  EXPECT_DOUBLE_EQ(timer.EndTime(), 0.1);
}

TEST_F(TimerTest, StaysSilentOnceItIsStopped) {
  Timer timer(1, count);
  timer.SetStopped(true);
  Pass(3);
  EXPECT_FALSE(timer.Tick());
  EXPECT_EQ(calls, 0);
}

TEST_F(TimerTest, MayBeDestroyedByWhatItCalls) {
  std::unique_ptr<Timer> timer;
  timer = std::make_unique<Timer>(1, [this, &timer] {
    timer.reset();
    ++calls;
  });
  Pass(3);
  EXPECT_EQ(calls, 1);
}

TEST(ProbabilitiesTest, DrawsByWeight) {
  const Engine::Application application;
  const std::vector<float> weights = {1, 0, 3};
  const std::pair<float, int> cases[] = {{0, 0}, {0.99f, 0}, {1, 2}, {3.99f, 2}, {4, 0}};
  for (const auto& [drawn, index] : cases) {
    Engine::The<Engine::Random>().Queue(drawn);
    EXPECT_EQ(GetIndexByWeight(weights), index) << drawn;
  }
  EXPECT_EQ(GetIndexByWeight({}), 0);
}

}  // namespace
