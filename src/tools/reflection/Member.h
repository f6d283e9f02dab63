#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "tools/reflection/Attribute.h"
#include "tools/reflection/Value.h"

namespace Tools {

// Which members a search is for: at least one of the first two, and one of the next two.
enum MemberFlags {
  kInstance = 4,
  kStatic = 8,
  kPublic = 16,
  kNonPublic = 32,
  kStaticOfBases = 64,
};

struct Parameter {
  std::string name;  // empty if the class doesn't list it
  const Type* type = nullptr;
  bool canBeEmpty = false;

  bool Fits(const Value& argument) const;
};

// A field, a property or a method of a class that lists its members.
class Member {
 public:
  enum class Kind { Field = 4, Method = 8, Property = 16 };

  std::string name;
  Kind kind = Kind::Field;
  bool isStatic = false;
  bool isPublic = true;
  const Type* type = nullptr;  // of the value or the result; null for a method without a result
  std::vector<Parameter> parameters;
  AttributeList attributes;
  const Type* owner = nullptr;  // the class that lists it

  bool Matches(int flags) const;
  bool IsMethod() const { return kind == Kind::Method; }

  // A static member needs no object. These throw if the object has no such member, or if it can't be used
  // that way.
  Value Read(const Value& object) const;
  void Write(const Value& object, const Value& value) const;
  Value Invoke(const Value& object, std::span<const Value> arguments) const;

  // The member of a base class that this one replaces; null if there is none.
  const Member* FindReplaced() const;
  bool Replaces(const Member& other) const;
  // With `inherit`, the attributes of replaced members follow the member's own.
  template <class T>
  std::vector<const T*> Attributes(bool inherit) const {
    auto found = attributes.All<T>();
    const Member* replaced = inherit ? FindReplaced() : nullptr;
    if (replaced) {
      for (const T* attribute : replaced->Attributes<T>(true)) found.push_back(attribute);
    }
    return found;
  }

  // Read, Write and Invoke call these. `object` points to an object of the class `owner`.
  std::function<Value(void* object)> read;
  std::function<void(void* object, const Value& value)> write;
  std::function<Value(void* object, std::span<const Value> arguments)> invoke;
  std::function<void(void* object, Engine::Fields& field)> describe;  // only for saved members

 private:
  void* PlaceIn(const Value& object) const;
};

}  // namespace Tools
