#pragma once

#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "frame/Task.h"
#include "frame/WaitList.h"

namespace Engine {

// Ends waits early. Copies belong together: whoever holds one can cancel.
class Cancellation {
 public:
  void Cancel() { *cancelled = true; }
  bool IsCancelled() const { return *cancelled; }

 private:
  std::shared_ptr<bool> cancelled = std::make_shared<bool>(false);
};

// What a task waits for in the course of frames. Awaiting says whether it waited to the end: a cancelled wait
// ends quietly in the next frame, and says false.
class Wait : private WaitNode {
 public:
  enum class Kind { NextFrame, EndOfFrame, FixedStep, ScaledTime, RealTime, Condition };
  using MayCancel = std::optional<Cancellation>;

  Wait(Kind kind, float seconds, MayCancel cancellation)
      : kind(kind), due(seconds), cancellation(std::move(cancellation)) {}
  Wait(std::function<bool()> condition, MayCancel cancellation)
      : kind(Kind::Condition), condition(std::move(condition)), cancellation(std::move(cancellation)) {}

  bool await_ready() const { return IsCancelled(); }
  void await_suspend(std::coroutine_handle<> waiting);
  bool await_resume() const;

 private:
  friend class Tasks;
  bool IsCancelled() const { return cancellation && cancellation->IsCancelled(); }
  bool IsDue();

  Kind kind;
  double due = 0;          // first a number of seconds, then the time at which they are over
  std::int64_t frame = 0;  // in which the wait began
  std::function<bool()> condition;
  std::exception_ptr error;  // the condition's
  MayCancel cancellation;
};

inline Wait NextFrame(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::NextFrame, 0, std::move(cancellation)};
}
// After this frame was drawn.
inline Wait EndOfFrame(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::EndOfFrame, 0, std::move(cancellation)};
}
inline Wait NextFixedStep(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::FixedStep, 0, std::move(cancellation)};
}
// Also 0 seconds end in a later frame.
inline Wait Seconds(float seconds, Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::ScaledTime, seconds, std::move(cancellation)};
}
// Real time passes also while the time scale is 0.
inline Wait RealSeconds(float seconds, Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::RealTime, seconds, std::move(cancellation)};
}
// Asked in every frame, first in the present one if its tasks have not had their turn. The condition's error
// is thrown.
inline Wait Until(std::function<bool()> condition, Wait::MayCancel cancellation = {}) {
  return {std::move(condition), std::move(cancellation)};
}

// Goes on when all have ended; then throws the first error among them.
Task<> All(std::vector<Task<>> tasks);

// The tasks that wait, and those that nobody holds.
class Tasks {
 public:
  Tasks();

  // The steps of a frame, called by the frame loop.
  void WakeDue();
  void WakeFixedStep() { WakeAll(fixedStep); }
  void WakeEndOfFrame() { WakeAll(endOfFrame); }

  // Wakes all of the list in the next step of this frame or the next that wakes tasks.
  void WakeSoon(WaitList& list) { soon.TakeOver(list); }

  // Drops every task where it waits.
  void Clear();

 private:
  friend class TaskState;
  friend class Wait;
  static void WakeAll(WaitList& list);

  WaitList waits;
  WaitList fixedStep;
  WaitList endOfFrame;
  WaitList soon;
  WaitList alone;
  bool ending = false;
};

}  // namespace Engine
