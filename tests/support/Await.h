#pragma once

#include <gtest/gtest.h>

#include <utility>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "frame/Task.h"

// Plays frames until the task is done, and gives its result or throws its error.
template <class T>
T Await(Engine::Task<T> task) {
  for (int frame = 0; frame < 200 && !task.IsDone(); ++frame) Engine::The<Engine::FrameLoop>().Frame(0.05);
  EXPECT_TRUE(task.IsDone());
  return task.operator co_await().await_resume();
}
