#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <source_location>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "tools/reflection/Attribute.h"
#include "tools/reflection/Member.h"
#include "tools/reflection/TypeFacts.h"
#include "tools/reflection/Value.h"

namespace Tools {

// What a class lists of itself.
struct ClassContents {
  struct Base {
    const Type* type;
    void* (*toBase)(void* object);
  };
  struct Constructor {
    std::vector<Parameter> parameters;
    std::function<Value(std::span<const Value>)> make;
  };

  std::vector<Base> bases;
  std::vector<Constructor> constructors;
  AttributeList attributes;
  std::vector<Member> members;
};

// A type as a thing to ask and to hand around. There is one of each, so they are compared by their addresses.
class Type {
 public:
  using Lister = void (*)(ClassContents&);

  // The lister is none for a type that lists nothing.
  Type(TypeFacts facts, Lister list);
  Type(const Type&) = delete;
  Type& operator=(const Type&) = delete;

  // By its full name, as documents keep it; none if the program has no such type, or doesn't mention it.
  static const Type* Find(std::string_view name);
  static const Type* Find(std::type_index index);
  // The classes that have entered themselves, by their names.
  static const std::vector<const Type*>& Entered();

  const std::string& Name() const { return facts.name; }
  std::string_view ShortName() const;
  std::type_index Index() const { return facts.index; }
  bool IsAbstract() const { return facts.isAbstract; }  // interfaces are, too
  bool IsValue() const { return facts.isValue; }
  bool IsEnum() const { return facts.parse != nullptr; }
  bool IsList() const { return facts.element != nullptr; }
  const Type* Element() const { return facts.element; }

  // The first that it names; none if it names none.
  const Type* Base() const;
  bool IsAssignableFrom(const Type& other) const;
  // Where an object of this type is one of the other; none if it never is.
  void* Cast(void* object, const Type& other) const;

  // Own ones before those of the bases, without those that are replaced. Of static ones, those of the bases
  // only come if the flags ask for them.
  std::vector<const Member*> Members(int flags) const;
  const std::vector<Member>& OwnMembers() const { return Contents().members; }
  template <class T>
  std::vector<const T*> Attributes(bool inherit) const {
    auto found = Contents().attributes.template All<T>();
    if (inherit && Base()) {
      for (const T* attribute : Base()->Attributes<T>(true)) found.push_back(attribute);
    }
    return found;
  }

  // None if there is no constructor for these arguments.
  Value Create(std::span<const Value> arguments = {}) const;

  // Of an enumeration: what the text names or numbers, otherwise the first value.
  Value Parse(std::string_view text) const;
  // Of a list.
  Value Item(const Value& list, std::size_t index) const;
  void SetItem(const Value& list, std::size_t index, const Value& value) const;

  // Before main begins.
  void Enter(std::source_location place) const;

 private:
  const ClassContents& Contents() const;
  void* PlaceOf(const Value& list) const;

  TypeFacts facts;
  Lister list;
  // Listed when first asked for: classes may hold each other.
  mutable std::unique_ptr<ClassContents> contents;
};

}  // namespace Tools
