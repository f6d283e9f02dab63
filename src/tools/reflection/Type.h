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

// What a class lists in its Reflect function.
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

// The description of a C++ type at run time. There is only one for each type, so compare them by address.
class Type {
 public:
  using Lister = void (*)(ClassContents&);

  // `list` is null for a type without a Reflect function.
  Type(TypeFacts facts, Lister list);
  Type(const Type&) = delete;
  Type& operator=(const Type&) = delete;

  // Null if the program never uses TypeOf with the type. `name` is the full one, as in documents.
  static const Type* Find(std::string_view name);
  static const Type* Find(std::type_index index);
  // All classes that were registered with Enter, sorted by name.
  static const std::vector<const Type*>& Entered();

  const std::string& Name() const { return facts.name; }
  std::string_view ShortName() const;
  std::type_index Index() const { return facts.index; }
  bool IsAbstract() const { return facts.isAbstract; }  // interfaces are, too
  bool IsValue() const { return facts.isValue; }
  bool IsEnum() const { return facts.parse != nullptr; }
  bool IsList() const { return facts.element != nullptr; }
  const Type* Element() const { return facts.element; }

  // The first base that the class lists; null if it lists none.
  const Type* Base() const;
  bool IsAssignableFrom(const Type& other) const;
  // The object's address as an `other`; null if this type doesn't derive from `other`.
  void* Cast(void* object, const Type& other) const;

  // The type's own members, then those of its bases that are not replaced. Static members of the bases are
  // only included with the flag kStaticOfBases.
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

  // Empty if there is no constructor for these arguments.
  Value Create(std::span<const Value> arguments = {}) const;

  // For an enumeration: the value with this name, any number as it is, otherwise the first value.
  Value Parse(std::string_view text) const;
  Value Item(const Value& list, std::size_t index) const;
  void SetItem(const Value& list, std::size_t index, const Value& value) const;

  // Call it before main begins.
  void Enter(std::source_location place) const;

 private:
  const ClassContents& Contents() const;
  void* PlaceOf(const Value& list) const;

  TypeFacts facts;
  Lister list;
  // Created at the first use, since two classes may refer to each other.
  mutable std::unique_ptr<ClassContents> contents;
};

}  // namespace Tools
