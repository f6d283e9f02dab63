#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>

#include "core/results/Callbacks.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "frame/Task.h"
#include "frame/TaskSource.h"

// Connects tasks with operations that answer by callbacks.
namespace Quenvale::GameCore {

// An error with a code, which a FailBlock gets together with the text.
class Failure : public std::runtime_error {
 public:
  Failure(std::int64_t code, const std::string& message) : std::runtime_error(message), code(code) {}
  std::int64_t Code() const { return code; }

 private:
  std::int64_t code;
};

template <class T>
struct SuccessBlockOf {
  using Type = Block<T>;
};
template <>
struct SuccessBlockOf<void> {
  using Type = Block<>;
};
template <class T>
using SuccessBlock = typename SuccessBlockOf<T>::Type;

// Waits for an operation that answers by callbacks. Returns its result, or throws a Failure. Only the first
// answer counts. If the owner is destroyed first, the waiting task never goes on.
//
//   const Json answer = co_await Answer<Json>(*this, [&](auto onSuccess, auto onFail) {
//     backend.Ask(command, onSuccess, onFail);
//   });
//
// An operation that can't fail takes only `onSuccess`.
template <class T = void, class Owner, class Operation>
Engine::Task<T> Answer(Owner& owner, Operation operation) {
  constexpr bool hasValue = !std::is_void_v<T>;
  Engine::TaskSource<std::conditional_t<hasValue, T, Engine::Done>> answer;
  const SuccessBlock<T> onSuccess = Engine::Bound(owner, [answer](auto&&... value) mutable {
    answer.SetResult({std::forward<decltype(value)>(value)...});
  });
  if constexpr (std::is_invocable_v<Operation&, SuccessBlock<T>, FailBlock>) {
    const auto fail = [answer](std::int64_t code, const std::string& message) mutable {
      answer.SetError(std::make_exception_ptr(Failure(code, message)));
    };
    operation(onSuccess, FailBlock(Engine::Bound(owner, fail)));
  } else {
    operation(onSuccess);
  }
  if constexpr (hasValue) {
    co_return co_await answer;
  } else {
    co_await answer;
  }
}

// How a task has ended. Lets a coroutine wait for something else after an error: a catch block can't
// co_await.
template <class T>
struct Outcome {
  std::optional<Failure> failure;
  std::optional<std::conditional_t<std::is_void_v<T>, Engine::Done, T>> result;

  T Take() {
    if (failure) throw *failure;
    if constexpr (!std::is_void_v<T>) return std::move(*result);
  }
};

template <class T>
Engine::Task<Outcome<T>> OutcomeOf(Engine::Task<T> task) {
  Outcome<T> outcome;
  try {
    if constexpr (std::is_void_v<T>) {
      co_await task;
    } else {
      outcome.result = co_await task;
    }
  } catch (const Failure& error) {
    outcome.failure = error;
  } catch (const std::exception& error) {
    outcome.failure.emplace(kUnknownError, error.what());
  }
  co_return outcome;
}

template <class T>
Engine::Task<> ReportEnd(Engine::Task<T> task, SuccessBlock<T> onSuccess, FailBlock onFail) {
  Outcome<T> outcome = co_await OutcomeOf(std::move(task));
  if (outcome.failure) {
    DelegateUtils::SafeInvoke(onFail, outcome.failure->Code(), outcome.failure->what());
  } else if constexpr (std::is_void_v<T>) {
    DelegateUtils::SafeInvoke(onSuccess);
  } else {
    DelegateUtils::SafeInvoke(onSuccess, std::move(*outcome.result));
  }
}

// Lets a task run, and calls one of the callbacks when it ends.
//
//   void Backend::Start(Block<> onSuccess, FailBlock onFail) { Report(StartAsync(), onSuccess, onFail); }
template <class T>
void Report(Engine::Task<T> task, std::type_identity_t<SuccessBlock<T>> onSuccess, FailBlock onFail) {
  Engine::Detach(ReportEnd(std::move(task), std::move(onSuccess), std::move(onFail)));
}

// Waits for a task that may outlive the owner. If the owner is destroyed first, the wait never ends.
//
//   const bool hasLeft = co_await Answer(*this, AskServer(access, LeaveClan{playerId, clanId}));
template <class T, class Owner>
Engine::Task<T> Answer(Owner& owner, Engine::Task<T> task) {
  const Engine::Lifetime::Watch watch = owner.lifetime.GetWatch();
  Outcome<T> outcome = co_await OutcomeOf(std::move(task));
  if (!watch.Alive()) co_await Engine::TaskSource<Engine::Done>();  // waits forever
  co_return outcome.Take();
}

}  // namespace Quenvale::GameCore
