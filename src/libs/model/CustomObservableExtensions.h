#pragma once

#include <exception>
#include <functional>
#include <type_traits>
#include <utility>

#include "events/Stream.h"

namespace CustomEditor::Models::CustomObservableExtensions {

// An empty callback stays empty.
template <class T>
std::function<void(const T&)> WithoutValue(std::function<void()> onNext) {
  if (!onNext) return {};
  return [onNext = std::move(onNext)](const T&) { onNext(); };
}

template <class T, class Owner>
Engine::Subscription Subscribe(Engine::Stream<T>& source, const Owner& owner, std::function<void()> onNext,
                               std::function<void(std::exception_ptr)> onError = {},
                               std::function<void()> onCompleted = {}) {
  return source.Subscribe(owner, WithoutValue<T>(std::move(onNext)), std::move(onError),
                          std::move(onCompleted));
}

// Leaves out the first value. For a property, that is its current value.
template <class T, class Owner>
Engine::Subscription SilentSubscribe(Engine::Stream<T>& source, const Owner& owner,
                                     std::function<void(const std::type_identity_t<T>&)> onNext,
                                     std::function<void(std::exception_ptr)> onError = {},
                                     std::function<void()> onCompleted = {}) {
  return source.Subscribe(
      owner,
      [onNext = std::move(onNext), isFirst = true](const T& value) mutable {
        if (!std::exchange(isFirst, false) && onNext) onNext(value);
      },
      std::move(onError), std::move(onCompleted));
}
template <class T, class Owner>
Engine::Subscription SilentSubscribe(Engine::Stream<T>& source, const Owner& owner,
                                     std::function<void()> onNext,
                                     std::function<void(std::exception_ptr)> onError = {},
                                     std::function<void()> onCompleted = {}) {
  return SilentSubscribe(source, owner, WithoutValue<T>(std::move(onNext)), std::move(onError),
                         std::move(onCompleted));
}

}  // namespace CustomEditor::Models::CustomObservableExtensions
