#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <optional>
#include <stdexcept>
#include <type_traits>
#include <utility>

#include "frame/WaitList.h"

// Tasks are coroutines on the main thread. A task runs at once up to its first wait, and goes on in the frame
// in which that wait ends.
//
//   Task<> Chest::Open() {
//     opened = true;
//     co_await Seconds(0.3f);
//     if (IsDestroyed()) co_return;  // the memory of the chest stays until the task ends
//     lid->SetActive(false);
//   }
//
// There are three ways to start a task:
// - `co_await` gives its result or throws its error.
// - Detach() lets it run by itself and logs its error.
// - Run() of a component makes it a routine, which ends when the component's object is deactivated or
//   destroyed.
//
// A task that a routine awaits goes on even if the routine is stopped. To end it with the object, run it as a
// routine, too: `co_await Run(Step())`.
//
// Take parameters by value, since a task outlives the call. Don't use a lambda as a task: its captures are
// gone after the call.

namespace Engine {

// Counts the object's member functions that run as tasks. Its memory stays until they have ended.
class KeptByTasks {
 public:
  bool IsKept() const { return tasks > 0; }

 private:
  friend class TaskState;
  int tasks = 0;
};

class RoutineState;

// The part of a task that doesn't depend on its result type.
class TaskState {
 public:
  TaskState() = default;
  // Receives the arguments of the coroutine; the first is the object whose member function it is.
  template <class Self, class... Rest>
  explicit TaskState(Self& self, Rest&...) {
    if constexpr (std::derived_from<Self, KeptByTasks>) {
      keeper = &self;
      ++keeper->tasks;
    }
  }
  ~TaskState();
  TaskState(const TaskState&) = delete;
  TaskState& operator=(const TaskState&) = delete;

  struct End {
    bool await_ready() noexcept { return false; }
    template <class Promise>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> handle) noexcept {
      return handle.promise().Finish(handle);
    }
    void await_resume() noexcept {}
  };
  std::suspend_never initial_suspend() noexcept { return {}; }
  End final_suspend() noexcept { return {}; }
  void unhandled_exception() noexcept { error = std::current_exception(); }
  template <class Awaitable>
  auto await_transform(Awaitable&& awaitable);

 private:
  template <class T>
  friend class Task;
  template <class Awaitable>
  friend class Suspension;
  friend class RoutineState;
  friend class Tasks;

  // Called when the task ends. Returns the task that awaits it, or frees it if nobody holds it.
  std::coroutine_handle<> Finish(std::coroutine_handle<> self) noexcept;
  // Called when nobody holds the task any more: it runs on by itself.
  void LetGo(std::coroutine_handle<> self);

  KeptByTasks* keeper = nullptr;
  WaitList awaiter;  // at most one task
  WaitNode alone;    // in the list of tasks that nobody holds
  std::exception_ptr error;
  RoutineState* routine = nullptr;
  bool onStack = true;   // the task runs now and doesn't wait
  bool stopped = false;  // a routine that ends at its next wait
};

template <class T>
class TaskResult : public TaskState {
 public:
  using TaskState::TaskState;
  template <class Value>
  void return_value(Value&& result) {
    value.emplace(std::forward<Value>(result));
  }
  T Take() { return std::move(*value); }

 private:
  std::optional<T> value;
};

template <>
class TaskResult<void> : public TaskState {
 public:
  using TaskState::TaskState;
  void return_void() {}
  void Take() {}
};

template <class T = void>
class [[nodiscard]] Task {
 public:
  class promise_type : public TaskResult<T> {
   public:
    using TaskResult<T>::TaskResult;
    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
  };

  Task() = default;
  Task(Task&& other) noexcept : handle(std::exchange(other.handle, {})) {}
  Task& operator=(Task&& other) noexcept {
    std::swap(handle, other.handle);
    return *this;
  }
  ~Task() {
    if (!handle) return;
    if (handle.done()) {
      handle.destroy();
    } else {
      handle.promise().LetGo(handle);
    }
  }

  bool IsDone() const { return !handle || handle.done(); }

  // Awaiting gives the result, or throws the task's error.
  class Awaiter {
   public:
    explicit Awaiter(Task& task) : handle(task.handle) {}
    bool await_ready() const { return !handle || handle.done(); }
    void await_suspend(std::coroutine_handle<> waiting) {
      WaitList& list = handle.promise().awaiter;
      if (!list.IsEmpty()) throw std::logic_error("A task is awaited twice");
      node.task = waiting;
      list.Add(node);
    }
    T await_resume() {
      if (!handle) throw std::logic_error("An empty task has no result");
      if (handle.promise().error) std::rethrow_exception(handle.promise().error);
      return handle.promise().Take();
    }

   private:
    std::coroutine_handle<promise_type> handle;
    WaitNode node;
  };
  Awaiter operator co_await() { return Awaiter(*this); }

 private:
  friend class RoutineState;
  explicit Task(std::coroutine_handle<promise_type> handle) : handle(handle) {}

  std::coroutine_handle<promise_type> handle;
};

// Lets a task run to its end by itself; its error is logged.
void Detach(Task<> task);

// One wait of a task. It keeps `onStack` up to date, and ends a routine that was stopped before this wait.
template <class Awaitable>
class Suspension {
  static decltype(auto) AwaiterOf(Awaitable& awaitable) {
    if constexpr (requires { awaitable.operator co_await(); }) {
      return awaitable.operator co_await();
    } else {
      return (awaitable);
    }
  }

 public:
  Suspension(TaskState& task, Awaitable& awaitable) : task(task), awaiter(AwaiterOf(awaitable)) {}

  bool await_ready() { return !task.stopped && awaiter.await_ready(); }
  std::coroutine_handle<> await_suspend(std::coroutine_handle<> handle) {
    if (task.stopped) return task.Finish(handle);
    awaiter.await_suspend(handle);  // if this throws, the task gets the error and goes on
    task.onStack = false;
    return std::noop_coroutine();
  }
  decltype(auto) await_resume() {
    task.onStack = true;
    return awaiter.await_resume();
  }

 private:
  TaskState& task;
  decltype(AwaiterOf(std::declval<Awaitable&>())) awaiter;
};

template <class Awaitable>
auto TaskState::await_transform(Awaitable&& awaitable) {
  return Suspension<std::remove_reference_t<Awaitable>>(*this, awaitable);
}

}  // namespace Engine
