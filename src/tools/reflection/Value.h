#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <utility>

namespace Tools {

class Type;

// The description of a type; Members.h makes it.
template <class T>
const Type& TypeOf();

// A value of one type was asked for as another.
class InvalidCastError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// `Held` is the type that a pointer or a std::optional holds. So a pointer to a node is described as a node
// that can be empty.
template <class T>
struct Holder {
  using Held = T;
  static constexpr bool kCanBeEmpty = false;
};
template <class T>
struct HolderOf {
  using Held = std::remove_const_t<T>;
  static constexpr bool kCanBeEmpty = true;
};
template <class T>
struct Holder<T*> : HolderOf<T> {};
template <class T>
struct Holder<std::shared_ptr<T>> : HolderOf<T> {};
template <class T>
struct Holder<std::unique_ptr<T>> : HolderOf<T> {};
template <class T>
struct Holder<std::optional<T>> : HolderOf<T> {};

template <class T>
using HeldBy = typename Holder<std::remove_cvref_t<T>>::Held;
template <class T>
inline constexpr bool kCanBeEmpty = Holder<std::remove_cvref_t<T>>::kCanBeEmpty;

// A value whose type is known only at run time. It is empty, owns its object, or refers to an object that has
// to outlive it.
class Value {
 public:
  Value() = default;
  // Refers to an lvalue with virtual functions, and to what a plain pointer points to. Copies other values,
  // and takes over smart pointers.
  template <class T>
  requires(!std::same_as<std::remove_cvref_t<T>, Value>) Value(T&& given) {
    using Plain = std::remove_cvref_t<T>;
    if constexpr (std::convertible_to<T, std::string_view>) {
      Own(std::make_shared<std::string>(std::string_view(given)));
    } else if constexpr (std::is_lvalue_reference_v<T> && std::is_polymorphic_v<Plain>) {
      PointAt(given);
    } else if constexpr (!kCanBeEmpty<T>) {
      Own(std::make_shared<Plain>(std::forward<T>(given)));
    } else if (given) {
      if constexpr (std::is_pointer_v<Plain>) {
        PointAt(*given);
      } else if constexpr (std::same_as<Plain, std::optional<HeldBy<T>>>) {
        *this = Value(*std::forward<T>(given));
      } else {
        Own(std::shared_ptr(std::forward<T>(given)));
      }
    }
  }
  Value(std::nullptr_t) {}

  // Refers to the object, whose actual type counts, not T.
  template <class T>
  static Value Of(T& object) {
    Value value;
    value.PointAt(object);
    return value;
  }

  explicit operator bool() const { return type != nullptr; }
  const Type* FindType() const { return type; }
  const Type& GetType() const;  // throws if the value is empty

  // The object as a T, which can be a base of its type; null if it is no T.
  template <class T>
  T* Find() const {
    return static_cast<T*>(FindAs(TypeOf<T>()));
  }
  template <class T>
  T& Get() const {
    if (T* found = Find<T>()) return *found;
    ThrowWrongType(TypeOf<T>());
  }
  // The object's address as the wanted type; null if the object doesn't have that type.
  void* FindAs(const Type& wanted) const;

  // False for an empty value, unless T is Value.
  template <class T>
  bool Is() const {
    if constexpr (std::same_as<T, Value>) return true;
    return FindAs(TypeOf<HeldBy<T>>()) != nullptr;
  }
  // A copy of the object, or a pointer to it if T is a pointer: null for an empty value. Throws if the object
  // is no T.
  template <class T>
  T Take() const {
    if constexpr (std::same_as<T, Value>) {
      return *this;
    } else if constexpr (!kCanBeEmpty<T>) {
      return Get<T>();
    } else {
      if (!type) return T{};
      auto& held = Get<HeldBy<T>>();
      if constexpr (std::is_pointer_v<T>) {
        return &held;
      } else if constexpr (std::same_as<T, std::optional<HeldBy<T>>>) {
        return held;
      } else {
        return T(owner, &held);
      }
    }
  }

 private:
  template <class T>
  void PointAt(T& object) {
    using Plain = std::remove_const_t<T>;
    type = &TypeOf<Plain>();
    place = const_cast<Plain*>(&object);
    if constexpr (std::is_polymorphic_v<T>) {
      if (const Type* actual = FindActual(typeid(object))) {
        type = actual;
        place = dynamic_cast<void*>(const_cast<Plain*>(&object));
      }
    }
  }
  template <class T>
  void Own(std::shared_ptr<T> object) {
    PointAt(*object);
    owner = std::const_pointer_cast<std::remove_const_t<T>>(std::move(object));
  }
  static const Type* FindActual(std::type_index index);
  [[noreturn]] void ThrowWrongType(const Type& wanted) const;

  const Type* type = nullptr;
  void* place = nullptr;
  std::shared_ptr<void> owner;  // null for a reference
};

}  // namespace Tools
