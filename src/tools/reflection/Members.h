#pragma once

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <functional>
#include <memory>
#include <source_location>
#include <span>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "data/Fields.h"
#include "tools/reflection/Attribute.h"
#include "tools/reflection/Conversions.h"
#include "tools/reflection/Member.h"
#include "tools/reflection/Type.h"
#include "tools/reflection/Value.h"

// Finds, reads and calls members of classes by name. A class lists its members in Reflect, and registers
// itself in its .cpp:
//
//   static void Reflect(Tools::Members<Sum>& member) {
//     member.Base<Node>();
//     member("left", &Sum::left, InputAttribute());
//     member("factor", &Sum::factor, Tools::Saved());
//     member("Scale", &Sum::Scale, Tools::ParameterNames{{"factor"}});
//     member("Inject", &Sum::Inject, Tools::Hidden());  // not public
//   }
//
//   const Tools::ReflectedType<Sum> type;
namespace Tools {

// The field is part of the object's saved state, see DescribeSaved.
class Saved final : public Attribute {};
// The member is not public.
struct Hidden {};
struct ParameterNames {
  std::vector<std::string> names;
};

template <class... Arguments>
std::vector<Parameter> ParametersOf() {
  return {Parameter{{}, &TypeOf<HeldBy<Arguments>>(), kCanBeEmpty<Arguments>}...};
}

template <class T>
class Members {
 public:
  explicit Members(ClassContents& contents) : contents(contents) {}

  // The first one named is the base class, the others are interfaces.
  template <class TBase>
  void Base() {
    static_assert(std::derived_from<T, TBase>);
    contents.bases.push_back({&TypeOf<TBase>(), [](void* object) -> void* {
                                return static_cast<TBase*>(static_cast<T*>(object));
                              }});
  }
  // Only for constructors with arguments.
  template <class... Arguments>
  void Constructor() {
    contents.constructors.push_back({ParametersOf<Arguments...>(), [](std::span<const Value> arguments) {
                                       return CallWith<Arguments...>(
                                           [](auto&&... each) { return std::make_shared<T>(each...); },
                                           arguments, std::index_sequence_for<Arguments...>());
                                     }});
  }
  // Gives attributes to the class itself.
  template <std::derived_from<Attribute>... Given>
  void Is(Given... attributes) {
    (contents.attributes.Add(std::move(attributes)), ...);
  }

  template <class Owner, class Held, class... Notes>
  requires(!std::is_function_v<Held>) void operator()(std::string name, Held Owner::*field, Notes... notes) {
    Member& member = Add(std::move(name), Member::Kind::Field, &TypeOf<HeldBy<Held>>());
    member.read = [field](void* object) { return ReadFrom(static_cast<T*>(object)->*field); };
    member.write = [field](void* object, const Value& value) {
      WriteTo(static_cast<T*>(object)->*field, value);
    };
    if constexpr ((std::same_as<Notes, Saved> || ...)) {
      member.describe = [field, name = member.name](void* object, Engine::Fields& fields) {
        fields(name, static_cast<T*>(object)->*field);
      };
    }
    (Note(member, std::move(notes)), ...);
  }
  template <class Held, class... Notes>
  requires(!std::is_function_v<Held>) void operator()(std::string name, Held* staticField, Notes... notes) {
    Member& member = Add(std::move(name), Member::Kind::Field, &TypeOf<HeldBy<Held>>());
    member.isStatic = true;
    member.read = [staticField](void*) { return ReadFrom(*staticField); };
    member.write = [staticField](void*, const Value& value) { WriteTo(*staticField, value); };
    (Note(member, std::move(notes)), ...);
  }

  template <class Owner, class Result, class... Arguments, class... Notes>
  void operator()(std::string name, Result (Owner::*method)(Arguments...), Notes... notes) {
    AddMethod<Result, Arguments...>(std::move(name), method, std::move(notes)...);
  }
  template <class Owner, class Result, class... Arguments, class... Notes>
  void operator()(std::string name, Result (Owner::*method)(Arguments...) const, Notes... notes) {
    AddMethod<Result, Arguments...>(std::move(name), method, std::move(notes)...);
  }
  template <class Result, class... Arguments, class... Notes>
  void operator()(std::string name, Result (*method)(Arguments...), Notes... notes) {
    Member& member = AddCallable<Result, Arguments...>(std::move(name));
    member.isStatic = true;
    member.invoke = [method](void*, std::span<const Value> arguments) {
      return CallWith<Arguments...>(method, arguments, std::index_sequence_for<Arguments...>());
    };
    (Note(member, std::move(notes)), ...);
  }

  // Lists a property, which `get` reads. A setter among the notes makes it writable.
  template <class Getter, class... Notes>
  void Property(std::string name, Getter get, Notes... notes) {
    using Result = std::invoke_result_t<Getter, T&>;
    Member& member = Add(std::move(name), Member::Kind::Property, &TypeOf<HeldBy<Result>>());
    member.read = [get](void* object) {
      return CallWith<>([&]() -> Result { return std::invoke(get, *static_cast<T*>(object)); }, {},
                        std::index_sequence<>());
    };
    (NoteOfProperty(member, std::move(notes)), ...);
  }

 private:
  Member& Add(std::string name, Member::Kind kind, const Type* type) {
    Member& member = contents.members.emplace_back();
    member.name = std::move(name);
    member.kind = kind;
    member.type = type;
    member.owner = &TypeOf<T>();
    return member;
  }
  template <class Result, class... Arguments>
  Member& AddCallable(std::string name) {
    const Type* result = nullptr;
    if constexpr (!std::is_void_v<Result>) result = &TypeOf<HeldBy<Result>>();
    Member& member = Add(std::move(name), Member::Kind::Method, result);
    member.parameters = ParametersOf<Arguments...>();
    return member;
  }
  template <class Result, class... Arguments, class Method, class... Notes>
  void AddMethod(std::string name, Method method, Notes... notes) {
    Member& member = AddCallable<Result, Arguments...>(std::move(name));
    member.invoke = [method](void* object, std::span<const Value> arguments) {
      const auto call = [&](auto&&... each) -> Result {
        return (static_cast<T*>(object)->*method)(std::forward<decltype(each)>(each)...);
      };
      return CallWith<Arguments...>(call, arguments, std::index_sequence_for<Arguments...>());
    };
    (Note(member, std::move(notes)), ...);
  }

  void Note(Member& member, Hidden) { member.isPublic = false; }
  void Note(Member& member, ParameterNames given) {
    for (std::size_t i = 0; i < std::min(given.names.size(), member.parameters.size()); ++i) {
      member.parameters[i].name = std::move(given.names[i]);
    }
  }
  template <std::derived_from<Attribute> Given>
  void Note(Member& member, Given attribute) {
    member.attributes.Add(std::move(attribute));
  }
  template <class Owner, class Result, class Argument>
  void NoteOfProperty(Member& member, Result (Owner::*set)(Argument)) {
    member.write = [set](void* object, const Value& value) {
      (static_cast<T*>(object)->*set)(PassAs<Argument>(value));
    };
  }
  template <class Given>
  void NoteOfProperty(Member& member, Given note) {
    Note(member, std::move(note));
  }

  ClassContents& contents;
};

template <class T>
concept ListsMembers = requires(Members<T>& member) {
  T::Reflect(member);
};

// Registers every type for which the program uses TypeOf, before main begins, so that documents can name it.
template <class T>
inline const bool kKnown = (TypeOf<T>(), true);

template <class T>
const Type& TypeOf() {
  static const Type type(FactsOf<T>(), []() -> Type::Lister {
    if constexpr (ListsMembers<T>) {
      return [](ClassContents& contents) {
        Members<T> members(contents);
        T::Reflect(members);
      };
    }
    return nullptr;
  }());
  static_cast<void>(&kKnown<T>);
  return type;
}

// Registers a class for searches such as FindChildTypesOf.
template <ListsMembers T>
class ReflectedType {
 public:
  explicit ReflectedType(std::source_location place = std::source_location::current()) {
    TypeOf<T>().Enter(place);
  }
};

// Reads or writes the fields that the object's class and its bases list as Saved. A class that has only such
// fields defines:
//
//   void Describe(Engine::Fields& field) { Tools::DescribeSaved(field, this); }
void DescribeSaved(Engine::Fields& field, const Value& object);

}  // namespace Tools
