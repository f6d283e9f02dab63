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

// What can hold a value or nothing, and what it holds: a pointer to a node is, for whoever asks, a node.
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

// Something whose type only the running program knows: nothing, a value of its own, or an object elsewhere,
// which has to outlive it.
class Value {
 public:
  Value() = default;
  // Copies values and takes over what owns its object. What has virtual functions is referred to, as it is by
  // a plain pointer.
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

  // The object itself, by the type that it really has.
  template <class T>
  static Value Of(T& object) {
    Value value;
    value.PointAt(object);
    return value;
  }

  explicit operator bool() const { return type != nullptr; }
  const Type* FindType() const { return type; }
  const Type& GetType() const;  // throws for nothing

  // The object as a T, which may be one of its bases; none if it is no T.
  template <class T>
  T* Find() const {
    return static_cast<T*>(FindAs(TypeOf<T>()));
  }
  template <class T>
  T& Get() const {
    if (T* found = Find<T>()) return *found;
    ThrowWrongType(TypeOf<T>());
  }
  // The place of the object as one of its type's bases; none if that is no base.
  void* FindAs(const Type& wanted) const;

  // Whether Take<T> would give it.
  template <class T>
  bool Is() const {
    if constexpr (std::same_as<T, Value>) return true;
    return FindAs(TypeOf<HeldBy<T>>()) != nullptr;
  }
  // As a T of its own, or as a pointer; nothing is an empty pointer. Throws if it is no T.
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
  std::shared_ptr<void> owner;  // none for a reference
};

}  // namespace Tools
