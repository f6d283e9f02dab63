#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "data/Names.h"
#include "data/TypeRegister.h"
#include "text/Numbers.h"
#include "tools/reflection/Conversions.h"
#include "tools/reflection/Value.h"

namespace Tools {

// What the compiler knows of a type, written down for the running program.
struct TypeFacts {
  std::string name;
  std::type_index index;
  bool isAbstract = false;
  bool isValue = false;  // numbers, enumerations, plain structures
  Value (*make)() = nullptr;

  // For enumerations, see Type::Parse.
  Value (*parse)(std::string_view text) = nullptr;

  // Only for lists.
  const Type* element = nullptr;
  Value (*item)(void* list, std::size_t index) = nullptr;
  void (*setItem)(void* list, std::size_t index, const Value& value) = nullptr;
};

template <class T>
struct ListElement {};
template <class T>
struct ListElement<std::vector<T>> {
  using Type = T;
};
template <class T>
concept IsListType = requires {
  typename ListElement<T>::Type;
};

// Documents keep these names, so texts and lists get short ones.
template <class T>
std::string TypeName() {
  if constexpr (std::same_as<T, std::string>) {
    return "text";
  } else if constexpr (IsListType<T>) {
    return TypeOf<HeldBy<typename ListElement<T>::Type>>().Name() + "[]";
  } else {
    return Engine::ReadableName(typeid(T));
  }
}

template <class T>
Value ParseEnum(std::string_view text) {
  if constexpr (Engine::Named<T>) {
    if (const auto named = Engine::FromName<T>(text)) return *named;
  }
  if (const auto number = Engine::ParseInt64(text)) return static_cast<T>(*number);
  if constexpr (Engine::Named<T>) return Engine::AllOf<T>().front();
  return T{};
}

template <class T>
TypeFacts FactsOf() {
  TypeFacts facts{.name = TypeName<T>(), .index = typeid(T)};
  facts.isAbstract = std::is_abstract_v<T>;
  facts.isValue = !std::is_polymorphic_v<T> && !std::same_as<T, std::string> && !IsListType<T>;
  if constexpr (std::default_initializable<T>) {
    facts.make = []() -> Value { return std::make_shared<T>(); };
  }
  if constexpr (std::is_enum_v<T>) facts.parse = &ParseEnum<T>;
  if constexpr (IsListType<T>) {
    using Element = typename ListElement<T>::Type;
    facts.element = &TypeOf<HeldBy<Element>>();
    facts.item = [](void* list, std::size_t index) -> Value {
      if constexpr (std::same_as<Element, bool>)
        return bool(static_cast<T*>(list)->at(index));
      else
        return ReadFrom(static_cast<T*>(list)->at(index));
    };
    facts.setItem = [](void* list, std::size_t index, const Value& value) {
      if constexpr (std::same_as<Element, bool>)
        static_cast<T*>(list)->at(index) = value && value.Get<bool>();
      else
        WriteTo(static_cast<T*>(list)->at(index), value);
    };
  }
  return facts;
}

}  // namespace Tools
