#pragma once

#include <coroutine>
#include <exception>
#include <memory>
#include <vector>

#include "frame/Task.h"

namespace Engine {

class RoutineList;

// The state of a routine (see Task.h), shared by its component and the Routine handles.
class RoutineState {
 public:
  explicit RoutineState(Task<> task);
  // Logs the routine's error if nobody has awaited it.
  ~RoutineState();

  // Ends a waiting routine at once. A routine that stops itself goes on until its next wait.
  void Stop();
  bool HasEnded() const { return ended; }
  void ThrowError();

  WaitList waiting;

 private:
  friend class TaskState;
  friend class RoutineList;
  void End();

  Task<> task;
  RoutineList* list = nullptr;
  std::exception_ptr error;
  bool ended = false;
};

// The handle of a routine. A task that awaits it goes on when the routine has ended, even if it was stopped.
class Routine {
 public:
  Routine() = default;
  explicit Routine(std::shared_ptr<RoutineState> state) : state(std::move(state)) {}

  void Stop() {
    if (state) state->Stop();
  }
  bool IsRunning() const { return state && !state->HasEnded(); }

  class Awaiter {
   public:
    explicit Awaiter(std::shared_ptr<RoutineState> state) : state(std::move(state)) {}
    bool await_ready() const { return !state || state->HasEnded(); }
    void await_suspend(std::coroutine_handle<> task);
    void await_resume() const;  // throws the routine's error

   private:
    std::shared_ptr<RoutineState> state;
    WaitNode node;
  };
  Awaiter operator co_await() const { return Awaiter(state); }

 private:
  std::shared_ptr<RoutineState> state;
};

// The routines of one component.
class RoutineList {
 public:
  ~RoutineList() { StopAll(); }
  Routine Start(Task<> task);
  void StopAll();

 private:
  friend class RoutineState;
  std::shared_ptr<RoutineState> Release(const RoutineState& routine);

  std::vector<std::shared_ptr<RoutineState>> routines;
};

}  // namespace Engine
