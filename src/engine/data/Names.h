#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

// Gives the values of an enumeration their names in settings, templates, saves and logs. Stands below the
// enumeration, in the same namespace:
//
//   enum class Scale { Undefined = 0, x2 = 2, x3 = 3 };
//   ENGINE_NAMES(Scale, Undefined, x2, x3)
#define ENGINE_NAMES(Type, ...)                                         \
  [[maybe_unused]] inline ::Engine::NameTable<Type> EngineNames(Type) { \
    using enum Type;                                                    \
    static constexpr Type values[] = {__VA_ARGS__};                     \
    return {#__VA_ARGS__, values};                                      \
  }

namespace Engine {

template <class Enum>
struct NameTable {
  std::string_view names;  // one text, such as "Undefined, x2, x3"
  std::span<const Enum> values;
};

template <class Enum>
concept Named = std::is_enum_v<Enum> && requires(Enum value) {
  EngineNames(value);
};

// Takes the first name off a list such as "Undefined, x2, x3".
std::string_view TakeName(std::string_view& names);

// A value without a name is written as its number.
template <Named Enum>
std::string NameOf(Enum value) {
  const auto table = EngineNames(value);
  std::string_view names = table.names;
  for (const Enum candidate : table.values) {
    const std::string_view name = TakeName(names);
    if (candidate == value) return std::string(name);
  }
  return std::to_string(static_cast<std::int64_t>(value));
}

template <Named Enum>
std::optional<Enum> FromName(std::string_view name) {
  const auto table = EngineNames(Enum{});
  std::string_view names = table.names;
  for (const Enum candidate : table.values) {
    if (TakeName(names) == name) return candidate;
  }
  return std::nullopt;
}

template <Named Enum>
std::span<const Enum> AllOf() {
  return EngineNames(Enum{}).values;
}

}  // namespace Engine
