#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "tools/reflection/Members.h"

// Finds types, members and attributes at run time, calls methods by name, and creates objects by type.
// CustomEditor and ToolsCollection share these functions, and each adds some of its own below.
namespace Tools::ReflectionUtils {

constexpr int baseFlags = kStatic | kPublic | kNonPublic;
constexpr int instanceFlags = kInstance | baseFlags;
constexpr int flattenFlags = baseFlags | kStaticOfBases;

using Arguments = std::vector<Value>;

// Finds a method by its name and number of arguments; null if there is none.
const Member* GetMethod(const Type& type, std::string_view methodName, const Arguments& parameters,
                        int flags = instanceFlags);

// The methods that have the attribute T, or replace a method that has it.
template <class T>
std::vector<const Member*> GetMethods(const Type& type, int flags = instanceFlags) {
  std::vector<const Member*> methods = type.Members(flags);
  std::erase_if(methods, [](const Member* member) {
    return !member->IsMethod() || member->Attributes<T>(true).empty();
  });
  return methods;
}
template <class T>
std::vector<const Member*> GetMethods(const Value& object) {
  return object ? GetMethods<T>(*object.FindType()) : std::vector<const Member*>();
}

// These throw if there is no such method. Methods that are not public are found, too.
Value InvokeMethod(const Value& object, std::string_view methodName, const Arguments& parameters);
Value InvokeStaticMethod(const Type& type, std::string_view methodName, const Arguments& parameters);
// Like InvokeStaticMethod, but doesn't search the base classes.
Value InvokeStaticGenericMethod(const Type& type, std::string_view methodName, const Arguments& parameters);
// Throws if `method` is null. The error names `type` and `what`.
const Member& Need(const Member* method, const Type& type, std::string_view what);

// The attributes of a member, a type, or an object's type. Null and empty values have none.
template <class T>
std::vector<const T*> GetAttributes(const Member* member, bool inherit = false) {
  return member ? member->Attributes<T>(inherit) : std::vector<const T*>();
}
template <class T>
std::vector<const T*> GetAttributes(const Type& type, bool inherit = false) {
  return type.Attributes<T>(inherit);
}
template <class T>
std::vector<const T*> GetAttributes(const Value& object, bool inherit = false) {
  return object ? GetAttributes<T>(*object.FindType(), inherit) : std::vector<const T*>();
}
template <class T, class Source>
const T* GetAttribute(const Source& source, bool inherit = false) {
  const auto attributes = GetAttributes<T>(source, inherit);
  return attributes.empty() ? nullptr : attributes.front();
}
template <class T, class Source>
bool HasAttribute(const Source& source, bool inherit = false) {
  return GetAttribute<T>(source, inherit) != nullptr;
}

// Gives an object as a T; throws if it is something else.
template <class T>
std::shared_ptr<T> CastMade(const Value& made) {
  return made.Take<std::shared_ptr<T>>();
}

}  // namespace Tools::ReflectionUtils

namespace CustomEditor::ReflectionUtils {

using namespace Tools::ReflectionUtils;
using Tools::Member;
using Tools::Type;
using Tools::Value;
using Tools::ReflectionUtils::GetMethod;  // otherwise functions below would hide it
using Tools::ReflectionUtils::InvokeMethod;

constexpr int bindingFlags = instanceFlags;

// All registered classes, sorted by name.
inline const std::vector<const Type*>& AllTypesCache() {
  return Type::Entered();
}
inline std::vector<const Type*> GetAllTypes() {
  return Type::Entered();
}
// All registered classes that are T or derive from it, except abstract ones.
template <class T>
std::vector<const Type*> FindChildTypesOf() {
  std::vector<const Type*> types = GetAllTypes();
  std::erase_if(types, [](const Type* type) {
    return type->IsAbstract() || !Tools::TypeOf<T>().IsAssignableFrom(*type);
  });
  return types;
}
// Registered classes whose direct base has `typeName` in its short name, except abstract ones.
std::vector<const Type*> FindChildTypesOf(std::string_view typeName);
template <class T>
std::vector<const Type*> FindTypeByAttribute() {
  std::vector<const Type*> types = GetAllTypes();
  std::erase_if(types, [](const Type* type) { return !HasAttribute<T>(*type, true); });
  return types;
}

template <class T>
const Member* GetMethod(const Type& type, int flags = instanceFlags) {
  const auto methods = GetMethods<T>(type, flags);
  return methods.empty() ? nullptr : methods.front();
}
template <class T>
const Member* GetMethod(const Type& type, const Arguments& parameters, int flags = instanceFlags) {
  for (const Member* method : GetMethods<T>(type, flags)) {
    if (method->parameters.size() == parameters.size()) return method;
  }
  return nullptr;
}
template <class T>
const std::vector<Tools::Parameter>* GetMethodParameters(const Value& object) {
  const Member* method = object ? GetMethod<T>(*object.FindType()) : nullptr;
  return method ? &method->parameters : nullptr;
}
template <class T>
Value InvokeMethod(const Value& object, const Arguments& parameters) {
  const Type& type = object.GetType();
  return Need(GetMethod<T>(type, parameters), type, Tools::TypeOf<T>().Name()).Invoke(object, parameters);
}

template <class T, class Source>
bool TryGetAttribute(const Source& source, const T*& attribute) {
  attribute = GetAttribute<T>(source);
  return attribute != nullptr;
}
template <class T, class Source>
bool TryGetAttributes(const Source& source, std::vector<const T*>& attributes) {
  attributes = GetAttributes<T>(source);
  return !attributes.empty();
}

// Empty if the type has no constructor for these arguments. The versions with T throw if the object is no T.
inline Value CreateByType(const Type& type, const Arguments& arguments = {}) {
  return type.Create(arguments);
}
template <class T>
std::shared_ptr<T> CreateByType(const Type& type, const Arguments& arguments = {}) {
  return CastMade<T>(type.Create(arguments));
}
template <class T>
std::shared_ptr<T> CreateByType(const Arguments& arguments = {}) {
  return CreateByType<T>(Tools::TypeOf<T>(), arguments);
}

}  // namespace CustomEditor::ReflectionUtils

namespace ToolsCollection::ReflectionUtils {

using namespace Tools::ReflectionUtils;
using Tools::Member;
using Tools::Type;
using Tools::Value;
using Tools::ReflectionUtils::GetMethod;  // otherwise functions below would hide it
using Tools::ReflectionUtils::InvokeMethod;

// Whether a method with these parameters accepts the arguments. Ignores surplus ones, for which Invoke
// throws.
bool ComparisonParameters(const std::vector<Tools::Parameter>& parameterInfos, const Arguments& parameters);

template <class T>
const Member* GetMethod(const Type& type, const Arguments& parameters, int flags = instanceFlags) {
  for (const Member* method : GetMethods<T>(type, flags)) {
    if (ComparisonParameters(method->parameters, parameters)) return method;
  }
  return nullptr;
}
inline Value InvokeMethod(const Value& object, const Member& method, const Arguments& parameters) {
  return method.Invoke(object, parameters);
}
template <class T>
Value InvokeMethod(const Value& object, const Arguments& parameters) {
  const Type& type = object.GetType();
  return InvokeMethod(object, Need(GetMethod<T>(type, parameters), type, Tools::TypeOf<T>().Name()),
                      parameters);
}

// Throws if the type has no constructor for the arguments. Settings objects ignore them.
Value CreateInstance(const Type& type, const Arguments& arguments = {});
template <class T>
std::shared_ptr<T> CreateInstance(const Type& type, const Arguments& arguments = {}) {
  return CastMade<T>(CreateInstance(type, arguments));
}
template <class T>
std::shared_ptr<T> CreateInstance(const Arguments& arguments = {}) {
  return CreateInstance<T>(Tools::TypeOf<T>(), arguments);
}

}  // namespace ToolsCollection::ReflectionUtils
