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

// Ends waits early. Cancelling one copy cancels all.
class Cancellation {
 public:
  void Cancel() { *cancelled = true; }
  bool IsCancelled() const { return *cancelled; }

 private:
  std::shared_ptr<bool> cancelled = std::make_shared<bool>(false);
};

// A task's wait for a frame, a time or a condition. `co_await` returns true when the wait is over, or false
// soon after it was cancelled.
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
  double due = 0;          // the seconds to wait; once the wait begins, the time at which it ends
  std::int64_t frame = 0;  // in which the wait began
  std::function<bool()> condition;
  std::exception_ptr error;  // thrown by `condition`
  MayCancel cancellation;
};

inline Wait NextFrame(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::NextFrame, 0, std::move(cancellation)};
}
// Waits until this frame is drawn.
inline Wait EndOfFrame(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::EndOfFrame, 0, std::move(cancellation)};
}
inline Wait NextFixedStep(Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::FixedStep, 0, std::move(cancellation)};
}
// Even 0 seconds end in a later frame.
inline Wait Seconds(float seconds, Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::ScaledTime, seconds, std::move(cancellation)};
}
// Real time passes even while the time scale is 0.
inline Wait RealSeconds(float seconds, Wait::MayCancel cancellation = {}) {
  return {Wait::Kind::RealTime, seconds, std::move(cancellation)};
}
// Checks the condition in every frame, even in this one if WakeDue hasn't run yet. If it throws, so does
// `co_await`.
inline Wait Until(std::function<bool()> condition, Wait::MayCancel cancellation = {}) {
  return {std::move(condition), std::move(cancellation)};
}

// Waits until all tasks have ended, and then throws the first of their errors.
Task<> All(std::vector<Task<>> tasks);

// Wakes waiting tasks, and keeps those that nobody holds.
class Tasks {
 public:
  Tasks();

  // The steps of a frame, called by the frame loop.
  void WakeDue();
  void WakeFixedStep() { WakeAll(fixedStep); }
  void WakeEndOfFrame() { WakeAll(endOfFrame); }

  // Wakes all tasks of the list in the next WakeDue().
  void WakeSoon(WaitList& list) { soon.TakeOver(list); }

  // Ends the tasks that nobody holds.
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
