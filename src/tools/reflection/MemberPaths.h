#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "tools/reflection/MemberData.h"
#include "tools/reflection/ReflectionUtils.h"

// Finds members that are reached through others. A path with dots leads from an object to a value in it, even
// through lists: "waves.Array.data[2].boss". A path with slashes, in a MemberData, leads from a type to a
// member with a certain attribute.
namespace CustomEditor::ReflectionUtils {

using Tools::ReflectionUtils::GetAttribute;  // otherwise functions below would hide it
using Tools::ReflectionUtils::HasAttribute;

// One element of a list.
struct ListInfo {
  Value list;
  std::size_t index = 0;
};

// Where a path ends: at a member of an object, or at an element of a list. False if it leads nowhere.
struct MemberPlace {
  const Member* member = nullptr;
  Value targetObj;
  std::optional<ListInfo> element;

  explicit operator bool() const { return member || element; }
};

// False if the last member is missing, or a value before it is empty. Throws if an earlier member is missing
// or is a method.
MemberPlace GetMember(const Value& object, std::string_view fieldName);
bool TryGetMember(const Value& object, std::string_view fieldName, MemberPlace& place);
// The first member with this name in the type or its bases, even a method; null if there is none.
const Member* GetProperty(const Type& type, std::string_view propertyPath);

// Throws for a method or null.
Value GetValue(const Member* member, const Value& object);
// Can also call a method, with the arguments in `memberData`.
Value GetValue(const Member* member, const Value& memberObj, MemberData& memberData);
void SetValue(const Member* member, const Value& memberObj, const Value& value);
Value GetListValue(const ListInfo& element);
void SetValueToList(const ListInfo& element, const Value& value);

Value GetValue(const Value& object, std::string_view fieldName);
// If the value is empty, writes the default value to the object, and returns it.
Value GetValue(const Value& object, std::string_view fieldName, const Value& defaultValue);
template <class T>
T GetValue(const Value& object, std::string_view fieldName, const std::type_identity_t<T>& defaultValue) {
  return GetValue(object, fieldName, Value(defaultValue)).template Take<T>();
}
void SetValue(const Value& object, std::string_view fieldName, const Value& value);

// The attribute of the member at the end of the path; null for an element of a list.
template <class T, std::convertible_to<std::string_view> Path>
const T* GetAttribute(const Value& object, const Path& fieldName, bool inherit = false) {
  return object ? GetAttribute<T>(GetMember(object, fieldName).member, inherit) : nullptr;
}
template <class T, std::convertible_to<std::string_view> Path>
bool HasAttribute(const Value& object, const Path& fieldName, bool inherit = false) {
  return GetAttribute<T>(object, fieldName, inherit) != nullptr;
}

bool TryGetMemberType(const Member& member, const Type*& type);
std::string CreatePath(std::string_view basePath, std::string_view path);

template <class T>
std::vector<MemberData> CreateMembersInfo(const Member& member, std::string_view basePath) {
  std::vector<MemberParameter> parameters;
  for (const Tools::Parameter& parameter : member.parameters)
    parameters.emplace_back(parameter.type, parameter.name);
  std::vector<MemberData> records;
  for (const T* attribute : member.Attributes<T>(true)) {
    records.emplace_back(CreatePath(basePath, member.name), parameters, member.type, attribute);
  }
  return records;
}

// Finds the members with the attribute T in the type, and in the types of members that are saved or have T
// themselves, down to `maxDepth` levels.
template <class T>
void GetMembersByAttribute(const Type* type, std::vector<MemberData>& paths, std::string_view basePath = "",
                           int depth = 0, int maxDepth = 4) {
  if (++depth > maxDepth || !type) return;
  for (const Member* member : type->Members(bindingFlags)) {
    const std::vector<MemberData> records = CreateMembersInfo<T>(*member, basePath);
    if (records.empty() && !HasAttribute<Tools::Saved>(member, true)) continue;
    paths.insert(paths.end(), records.begin(), records.end());
    GetMembersByAttribute<T>(member->type, paths, CreatePath(basePath, member->name), depth, maxDepth);
  }
}
template <class T>
std::vector<std::pair<const T*, MemberData>> GetMembersByAttribute(const Type& type,
                                                                   std::string_view basePath = "",
                                                                   int depth = 0, int maxDepth = 4) {
  std::vector<MemberData> paths;
  GetMembersByAttribute<T>(&type, paths, basePath, depth, maxDepth);
  std::vector<std::pair<const T*, MemberData>> found;
  for (MemberData& record : paths) found.emplace_back(record.GetAttribute<T>(), std::move(record));
  return found;
}
template <class T>
std::vector<std::pair<const T*, MemberData>> GetMembersByAttribute(const Value& object,
                                                                   std::string_view basePath = "",
                                                                   int depth = 0, int maxDepth = 4) {
  return GetMembersByAttribute<T>(object.GetType(), basePath, depth, maxDepth);
}

// The object to which the last member on the record's path belongs. Empty if the path leads nowhere.
Value FindHolder(const Value& targetObject, MemberData& memberData, int flags);

// Reads or calls the member at the end of the record's path. Empty if it doesn't have the attribute T.
template <class T>
Value InvokeMember(const Value& targetObject, MemberData& memberData, int flags = instanceFlags) {
  const Value holder = FindHolder(targetObject, memberData, flags);
  if (!holder) return {};
  const std::string_view name = std::string_view(memberData.Path()).substr(memberData.Path().rfind('/') + 1);
  for (const Member* member : holder.GetType().Members(flags)) {
    if (member->name == name && HasAttribute<T>(member, true)) return GetValue(member, holder, memberData);
  }
  return {};
}

// The arguments of a record for a method; throws if it has too few.
Arguments GetParameters(const Member& method, MemberData& memberData);
Value InvokeMethod(const Member& method, const Value& memberObj, MemberData& memberData);

}  // namespace CustomEditor::ReflectionUtils
