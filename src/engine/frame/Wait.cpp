#include "frame/Wait.h"

#include "application/Application.h"
#include "frame/Clock.h"

namespace Engine {

void Wait::await_suspend(std::coroutine_handle<> waiting) {
  task = waiting;
  Tasks& tasks = The<Tasks>();
  const Clock& clock = The<Clock>();
  frame = clock.FrameCount();
  switch (kind) {
    case Kind::EndOfFrame:
      return tasks.endOfFrame.Add(*this);
    case Kind::FixedStep:
      return tasks.fixedStep.Add(*this);
    case Kind::ScaledTime:
      due += clock.Time();
      break;
    case Kind::RealTime:
      due += clock.RealTime();
      break;
    case Kind::NextFrame:
    case Kind::Condition:
      break;
  }
  tasks.waits.Add(*this);
}

bool Wait::await_resume() const {
  if (error) std::rethrow_exception(error);
  return !IsCancelled();
}

bool Wait::IsDue() {
  if (IsCancelled()) return true;
  const Clock& clock = The<Clock>();
  switch (kind) {
    case Kind::ScaledTime:
      return frame < clock.FrameCount() && clock.Time() >= due;
    case Kind::RealTime:
      return frame < clock.FrameCount() && clock.RealTime() >= due;
    case Kind::Condition:
      try {
        return condition();
      } catch (...) {
        error = std::current_exception();
        return true;
      }
    default:
      return frame < clock.FrameCount();
  }
}

Task<> All(std::vector<Task<>> tasks) {
  std::exception_ptr first;
  for (Task<>& task : tasks) {
    try {
      co_await task;
    } catch (...) {
      if (!first) first = std::current_exception();
    }
  }
  if (first) std::rethrow_exception(first);
}

Tasks::Tasks() {
  Application::Current().BeforeEnd([this] { Clear(); });
}

void Tasks::WakeDue() {
  WakeAll(soon);
  // A plain loop isn't safe: a condition may end any wait, even its own.
  WaitList asked;
  WaitList woken;
  asked.TakeOver(waits);
  while (WaitNode* node = asked.First()) {
    const bool due = static_cast<Wait*>(node)->IsDue();
    if (asked.First() != node) continue;
    node->Unlink();
    (due ? woken : waits).Add(*node);
  }
  woken.WakeAll();
}

void Tasks::WakeAll(WaitList& list) {
  list.WakeAll();
}

void Tasks::Clear() {
  ending = true;
  while (WaitNode* node = alone.TakeFirst()) node->task.destroy();
}

}  // namespace Engine
