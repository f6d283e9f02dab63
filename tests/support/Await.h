#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <utility>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "frame/Task.h"

// Plays frames until `isReached`, or until `seconds` of game time are over, and returns whether it was
// reached. The game's time stands still while an answer from outside is under way.
inline bool PassUntil(const std::function<bool()>& isReached, double seconds = 10) {
  constexpr double kFrame = 0.05;
  while (!isReached()) {
    if (seconds <= 0) return false;
    if (Engine::The<Engine::FrameLoop>().SimulateFrame(kFrame)) seconds -= kFrame;
  }
  return true;
}

// Plays frames until the task is done, and gives its result or throws its error.
template <class T>
T Await(Engine::Task<T> task) {
  EXPECT_TRUE(PassUntil([&task] { return task.IsDone(); }));
  return task.operator co_await().await_resume();
}
