#pragma once

#include <concepts>
#include <cstddef>
#include <span>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>

#include "tools/reflection/Value.h"

// Converts C++ values to Value, whose type is known only at run time, and back.
namespace Tools {

// Converts a value for a parameter of the type T, and refers to the value if T is a reference.
template <class T>
decltype(auto) PassAs(const Value& value) {
  using Plain = std::remove_cvref_t<T>;
  if constexpr (std::is_lvalue_reference_v<T> && !kCanBeEmpty<T> && !std::same_as<Plain, Value>) {
    return value.Get<Plain>();
  } else {
    return value.Take<Plain>();
  }
}

// The value of a field or a result. Structures, lists and objects are not copied, so that callers can change
// them.
template <class T>
Value ReadFrom(T& place) {
  if constexpr (std::same_as<T, Value> || std::is_arithmetic_v<T> || std::is_enum_v<T> ||
                std::same_as<T, std::string>) {
    return place;
  } else if constexpr (!kCanBeEmpty<T>) {
    return Value::Of(place);
  } else {
    return place ? Value::Of(*place) : Value();
  }
}

template <class T>
void WriteTo(T& place, const Value& value) {
  if constexpr (std::copyable<T>) {
    if constexpr (std::default_initializable<T>) {
      if (!value) {
        place = T{};
        return;
      }
    }
    place = value.Take<T>();
  } else {
    throw std::runtime_error("a " + TypeOf<HeldBy<T>>().Name() + " can't be replaced");
  }
}

// Calls the function. If it returns a reference to something that can be changed, ReadFrom makes the result.
template <class... Arguments, class Function, std::size_t... Index>
Value CallWith(const Function& function, std::span<const Value> arguments, std::index_sequence<Index...>) {
  using Result = decltype(function(PassAs<Arguments>(arguments[Index])...));
  if constexpr (std::is_void_v<Result>) {
    function(PassAs<Arguments>(arguments[Index])...);
    return {};
  } else if constexpr (std::is_lvalue_reference_v<Result> &&
                       (!std::is_const_v<std::remove_reference_t<Result>> ||
                        !std::copy_constructible<std::remove_cvref_t<Result>>)) {
    return ReadFrom(function(PassAs<Arguments>(arguments[Index])...));
  } else {
    return function(PassAs<Arguments>(arguments[Index])...);
  }
}

}  // namespace Tools
