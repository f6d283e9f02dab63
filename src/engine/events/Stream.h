#pragma once

#include <exception>
#include <functional>
#include <utility>

#include "events/Event.h"

namespace Engine {

// Sends values to its subscribers, until it ends with a completion or an error. Subscribers are called like
// the handlers of an Event. Code that may only subscribe gets a Subject or a Property as a Stream&.
template <class T>
class Stream {
 public:
  virtual ~Stream() = default;

  template <class Owner>
  Subscription Subscribe(const Owner& owner, std::function<void(const T&)> onNext,
                         std::function<void(std::exception_ptr)> onError = {},
                         std::function<void()> onCompleted = {}) {
    if (ended) {
      if (error && onError) onError(error);
      if (!error && onCompleted) onCompleted();
      return {};
    }
    return signals.Add(owner, Greeted([onNext = std::move(onNext), onError = std::move(onError),
                                       onCompleted = std::move(onCompleted)](const Signal& signal) {
                         if (signal.value && onNext) onNext(*signal.value);
                         if (signal.error && onError) onError(signal.error);
                         if (!signal.value && !signal.error && onCompleted) onCompleted();
                       }));
  }

 protected:
  struct Signal {
    const T* value = nullptr;
    std::exception_ptr error;
  };
  using Handler = std::function<void(const Signal&)>;

  // Gives a new subscriber a first value. A plain stream has none.
  virtual void Greet(const Handler&) const {}

  void Tell(const T& value) {
    if (!ended) signals.Raise({&value, nullptr});
  }
  void Finish(std::exception_ptr reason) {
    if (std::exchange(ended, true)) return;
    error = reason;
    signals.Raise({nullptr, reason});
  }
  // Ends the stream without telling its subscribers.
  void Close() {
    ended = true;
    signals.Clear();
  }

 private:
  Handler Greeted(Handler handler) const {
    Guarded("stream subscriber", [&] { Greet(handler); });
    return handler;
  }

  Event<const Signal&> signals;
  bool ended = false;
  std::exception_ptr error;
};

}  // namespace Engine
