#pragma once

#include <utility>

#include "events/Stream.h"

namespace Engine {

// A value that others can watch. A new subscriber gets the present value at once, and then each change.
template <class T>
class Property : public Stream<T> {
 public:
  Property() = default;
  explicit Property(T value) : value(std::move(value)) {}

  const T& Value() const { return value; }

  void SetValue(T next) {
    if (!(value == next)) SetAndNotify(std::move(next));
  }
  // Notifies even if the value is the same as before.
  void SetAndNotify(T next) {
    value = std::move(next);
    const T told = value;  // a subscriber may set the next value, or destroy the property
    this->Tell(told);
  }

 protected:
  void Greet(const typename Stream<T>::Handler& handler) const override {
    const T told = value;
    handler({&told, nullptr});
  }

 private:
  T value{};
};

}  // namespace Engine
