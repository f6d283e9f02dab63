#pragma once

#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

#include "core/results/Answer.h"
#include "frame/Task.h"
#include "frame/TaskSource.h"

namespace Quenvale::GameCore {

// Lets all callers who ask for the same thing at the same time share one request.
//
//   Engine::Task<Json> Shop::GetOffers() { return offers.Get([this] { return AskForOffers(); }); }
//
//   Engine::Task<> Shop::AskForOffers() {
//     offers.Give(co_await OutcomeOf(connection.Ask(GetOffers{})));
//     // Here, all waiting callers have gone on.
//   }
template <class T = void>
class SharedAnswer {
  using Value = std::conditional_t<std::is_void_v<T>, Engine::Done, T>;

 public:
  bool IsAwaited() const { return source.has_value(); }

  // `request` makes a task that calls Give at its end.
  template <class Request>
  Engine::Task<T> Get(Request request) {
    const bool isFirst = !source;
    if (isFirst) source.emplace();
    const Engine::TaskSource<Value> answer = *source;
    if (isFirst) Engine::Detach(request());
    if constexpr (std::is_void_v<T>) {
      co_await answer;
    } else {
      co_return co_await answer;
    }
  }

  // Answers all waiting callers. The next Get begins a new request.
  void Give(Outcome<T> outcome) {
    Engine::TaskSource<Value> answer = *std::exchange(source, std::nullopt);
    if (outcome.failure) return answer.SetError(std::make_exception_ptr(*outcome.failure));
    answer.SetResult(std::move(*outcome.result));
  }

 private:
  std::optional<Engine::TaskSource<Value>> source;
};

}  // namespace Quenvale::GameCore
