#pragma once

#include <exception>
#include <functional>
#include <utility>

#include "core/results/Callbacks.h"
#include "events/Stream.h"

namespace CustomEditor::Models {

// Tells that something happened, and no more.
class IObservable : public Engine::Stream<Quenvale::GameCore::Null> {
 public:
  template <class Owner>
  Engine::Subscription Subscribe(const Owner& owner, std::function<void()> onNext,
                                 std::function<void(std::exception_ptr)> onError = {},
                                 std::function<void()> onCompleted = {}) {
    return Stream::Subscribe(
        owner, [onNext = std::move(onNext)](const auto&) { onNext(); }, std::move(onError),
        std::move(onCompleted));
  }
};

// The side on which it happens. Its subscriptions end with it.
class Subject final : public IObservable {
 public:
  void OnNext() { Tell({}); }
  void OnError(std::exception_ptr error) { Finish(std::move(error)); }
  void OnCompleted() { Finish(nullptr); }
  // Nobody hears of anything any more, the end included.
  void Dispose() { Close(); }
};

}  // namespace CustomEditor::Models
