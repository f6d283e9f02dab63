#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "frame/Task.h"
#include "frame/TaskSource.h"
#include "frame/Wait.h"
#include "scene/Scenes.h"

namespace {

using Engine::Detach;
using Engine::Task;
using Engine::The;

class Worker : public Engine::Component {
 public:
  Task<> Steps() {
    story += "1";
    co_await Engine::NextFrame();
    story += "2";
    co_await Engine::NextFrame();
    story += "3";
  }
  Task<> StopItselfThenWait() {
    co_await Engine::NextFrame();
    routine.Stop();
    story += "a";  // goes on to the next wait
    co_await Engine::NextFrame();
    story += "b";
  }
  Task<> LogAfterDestruction() {
    co_await Engine::Seconds(0.5f);
    story += IsDestroyed() ? "destroyed" : "alive";
  }
  Task<> Await(Engine::Routine other) {
    co_await other;
    story += "!";
  }
  Task<> AwaitWork() {
    co_await Steps();
    story += "end";
  }
  Task<int> Fail() {
    co_await Engine::NextFrame();
    throw std::runtime_error("failed");
  }
  Task<> Catch() {
    try {
      story += std::to_string(co_await Fail());
    } catch (const std::exception& error) {
      story += error.what();
    }
  }

  Engine::Routine routine;
  static inline std::string story;
};

class TaskTest : public testing::Test {
 protected:
  TaskTest() { Worker::story.clear(); }
  void Frames(int count) {
    for (int i = 0; i < count; ++i) The<Engine::FrameLoop>().Frame(0.1);
  }
  Engine::Application application{Engine::Options{.headless = true}};
  Worker& worker = The<Engine::Scenes>().Active().AddObject("worker").Add<Worker>();
  std::string& story = Worker::story;
};

TEST_F(TaskTest, RunsAtOnceUpToItsFirstWait) {
  Detach(worker.Steps());
  EXPECT_EQ(story, "1");
  Frames(1);
  EXPECT_EQ(story, "12");
  Frames(1);
  EXPECT_EQ(story, "123");
}

TEST_F(TaskTest, ARoutineEndsWithItsObjectAndWhoAwaitsItGoesOn) {
  worker.routine = worker.Run(worker.Steps());
  Detach(worker.Await(worker.routine));
  worker.Object().SetActive(false);
  EXPECT_FALSE(worker.routine.IsRunning());
  Frames(3);
  EXPECT_EQ(story, "1!");
}

TEST_F(TaskTest, ARoutineThatStopsItselfRunsOnToItsNextWait) {
  worker.routine = worker.Run(worker.StopItselfThenWait());
  Detach(worker.Await(worker.routine));
  Frames(3);
  EXPECT_EQ(story, "a!");
}

TEST_F(TaskTest, WhatARoutineAwaitsRunsToItsEnd) {
  worker.routine = worker.Run(worker.AwaitWork());
  worker.routine.Stop();
  Frames(3);
  EXPECT_EQ(story, "123");
}

TEST_F(TaskTest, TheMemoryOfAComponentLivesAsLongAsItsTasks) {
  Detach(worker.LogAfterDestruction());
  Engine::Destroy(worker.Object());
  Frames(7);
  EXPECT_EQ(story, "destroyed");
}

TEST_F(TaskTest, HandsItsErrorToTheAwaiter) {
  Detach(worker.Catch());
  Frames(2);
  EXPECT_EQ(story, "failed");
}

Task<> Say(std::string& story, std::string word, Engine::Wait::Kind kind, float seconds,
           Engine::Cancellation cancellation) {
  const bool waited = co_await Engine::Wait(kind, seconds, cancellation);
  story += waited ? word : "(no " + word + ")";
}

TEST_F(TaskTest, ScaledTimeStandsStillWhileRealTimeGoesOnAndCancelledWaitsSaySo) {
  using enum Engine::Wait::Kind;
  Engine::Cancellation none, cancelled;
  The<Engine::Clock>().SetTimeScale(0);
  Detach(Say(story, "scaled", ScaledTime, 0.15f, none));
  Detach(Say(story, "real", RealTime, 0.15f, none));
  Detach(Say(story, "cancelled", RealTime, 0.15f, cancelled));
  cancelled.Cancel();
  Frames(1);
  EXPECT_EQ(story, "(no cancelled)");
  Frames(1);
  EXPECT_EQ(story, "(no cancelled)real");
  The<Engine::Clock>().SetTimeScale(1);
  Frames(2);
  EXPECT_EQ(story, "(no cancelled)realscaled");
}

Task<> Answer(std::string& story, Engine::TaskSource<std::string> source) {
  story += co_await source;
}

TEST_F(TaskTest, ACallbackEndsAWait) {
  Engine::TaskSource<std::string> source;
  Detach(Answer(story, source));
  source.SetResult("answer");
  source.SetResult("too late");
  EXPECT_EQ(story, "answer");
}

}  // namespace
