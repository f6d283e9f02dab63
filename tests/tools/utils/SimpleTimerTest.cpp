#include <gtest/gtest.h>

#include "tools/utils/SimpleTimer.h"

namespace {

struct Owner {
  Engine::Lifetime lifetime;
};

TEST(SimpleTimerTest, TellsOnceThatItsTimeIsOver) {
  const Owner owner;
  ToolsCollection::SimpleTimer timer(3);
  int completed = 0;
  timer.SubscribeToComplete(owner, [&] { ++completed; });
  timer.SubscribeToComplete(owner, {});

  timer.Tick(2);
  EXPECT_EQ(completed, 0);
  timer.SetTimescale(0.25f);
  timer.Tick(2);
  EXPECT_EQ(timer.TimeLeft(), 0.5f);
  timer.SetTimescale({});
  timer.Tick(9);
  timer.Tick(9);
  EXPECT_EQ(completed, 1);
  EXPECT_TRUE(timer.IsCompleted() && timer.IsPaused());

  // SetTimeLeft wakes the timer, but gives it no more than the total time.
  timer.SetTimeLeft(10);
  EXPECT_EQ(timer.TimeLeft(), 3);
  timer.SetTotalTime(2);
  EXPECT_EQ(timer.TimeLeft(), 2);
  timer.SetTotalTime(8);
  EXPECT_EQ(timer.Percent(), 0.25f);
  timer.Tick(2);
  EXPECT_EQ(completed, 2);
}

}  // namespace
