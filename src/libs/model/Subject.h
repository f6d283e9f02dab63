#pragma once

#include <exception>
#include <functional>
#include <utility>

#include "core/results/Callbacks.h"
#include "events/Stream.h"

namespace CustomEditor::Models {

// A stream that only tells that something has happened.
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

// All subscriptions end with the Subject.
class Subject final : public IObservable {
 public:
  void OnNext() { Tell({}); }
  void OnError(std::exception_ptr error) { Finish(std::move(error)); }
  void OnCompleted() { Finish(nullptr); }
  // Ends all subscriptions without calling the subscribers.
  void Dispose() { Close(); }
};

}  // namespace CustomEditor::Models
