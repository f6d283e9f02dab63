#pragma once

#include <exception>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

#include "frame/WaitList.h"

namespace Engine {

// Lets a callback end a task's wait. All copies share one result: only the first result or error counts.
//
//   TaskSource<Json> answer;
//   backend.Ask(command, [answer](Json json) mutable { answer.SetResult(std::move(json)); });
//   const Json json = co_await answer;
template <class T>
class TaskSource {
  struct State {
    std::optional<T> result;
    std::exception_ptr error;
    WaitList waiting;
    bool IsSet() const { return result || error; }
  };

 public:
  void SetResult(T result) {
    if (state->IsSet()) return;
    state->result = std::move(result);
    Wake();
  }
  void SetError(std::exception_ptr error) {
    if (state->IsSet()) return;
    state->error = std::move(error);
    Wake();
  }
  void SetError(const std::string& message) {
    SetError(std::make_exception_ptr(std::runtime_error(message)));
  }
  bool IsSet() const { return state->IsSet(); }

  class Awaiter {
   public:
    explicit Awaiter(std::shared_ptr<State> state) : state(std::move(state)) {}
    bool await_ready() const { return state->IsSet(); }
    void await_suspend(std::coroutine_handle<> waiting) {
      node.task = waiting;
      state->waiting.Add(node);
    }
    T await_resume() {
      if (state->error) std::rethrow_exception(state->error);
      return *state->result;
    }

   private:
    std::shared_ptr<State> state;
    WaitNode node;
  };
  Awaiter operator co_await() const { return Awaiter(state); }

 private:
  void Wake() {
    const auto held = state;  // a woken task may destroy this source
    held->waiting.WakeAll();
  }

  std::shared_ptr<State> state = std::make_shared<State>();
};

// An empty result: something has ended.
struct Done {};

}  // namespace Engine
