#include "tools/reflection/MemberPaths.h"

#include <algorithm>
#include <stdexcept>

#include "text/Numbers.h"
#include "text/Unicode.h"

namespace CustomEditor::ReflectionUtils {
namespace {

bool IsList(const Value& object) {
  return object && object.GetType().IsList();
}

// "data[12]" is 12.
std::size_t ElementIndex(std::string_view segment) {
  constexpr std::string_view kStart = "data[";
  if (segment.starts_with(kStart) && segment.ends_with(']')) {
    const std::string_view digits = segment.substr(kStart.size(), segment.size() - kStart.size() - 1);
    if (const auto index = Engine::ParseInt(digits); index && *index >= 0)
      return static_cast<std::size_t>(*index);
  }
  throw std::invalid_argument("\"" + std::string(segment) + "\" names no element of a list");
}

}  // namespace

MemberPlace GetMember(const Value& object, std::string_view fieldName) {
  if (fieldName.empty()) return {};
  const std::vector<std::string_view> segments = Engine::Split(fieldName, ".");
  Value current = object;
  for (std::size_t i = 0; i + 1 < segments.size(); ++i) {
    if (!current) return {};
    if (!IsList(current)) {
      current = GetValue(GetProperty(current.GetType(), segments[i]), current);
    } else if (segments[i] != "Array") {
      current = GetListValue({current, ElementIndex(segments[i])});
    }
  }
  if (!current) return {};
  if (IsList(current)) return {nullptr, current, ListInfo{current, ElementIndex(segments.back())}};
  return {GetProperty(current.GetType(), segments.back()), current, {}};
}

bool TryGetMember(const Value& object, std::string_view fieldName, MemberPlace& place) {
  place = GetMember(object, fieldName);
  return static_cast<bool>(place);
}

const Member* GetProperty(const Type& type, std::string_view propertyPath) {
  for (const Type* owner = &type; owner; owner = owner->Base()) {
    for (const Member& member : owner->OwnMembers()) {
      if (member.name == propertyPath) return &member;
    }
  }
  return nullptr;
}

Value GetValue(const Member* member, const Value& object) {
  if (!member || member->IsMethod()) throw Tools::InvalidCastError("Используется только для полей и свойств");
  return member->Read(object);
}

Value GetValue(const Member* member, const Value& memberObj, MemberData& memberData) {
  if (!member) return {};
  return member->IsMethod() ? InvokeMethod(*member, memberObj, memberData) : member->Read(memberObj);
}

void SetValue(const Member* member, const Value& memberObj, const Value& value) {
  if (member && !member->IsMethod()) member->Write(memberObj, value);
}

Value GetListValue(const ListInfo& element) {
  return element.list.GetType().Item(element.list, element.index);
}
void SetValueToList(const ListInfo& element, const Value& value) {
  element.list.GetType().SetItem(element.list, element.index, value);
}

Value GetValue(const Value& object, std::string_view fieldName) {
  const MemberPlace place = GetMember(object, fieldName);
  if (place.element) return GetListValue(*place.element);
  MemberData noArguments;
  return GetValue(place.member, place.targetObj, noArguments);
}

Value GetValue(const Value& object, std::string_view fieldName, const Value& defaultValue) {
  if (Value found = GetValue(object, fieldName)) return found;
  SetValue(object, fieldName, defaultValue);
  return defaultValue;
}

void SetValue(const Value& object, std::string_view fieldName, const Value& value) {
  const MemberPlace place = GetMember(object, fieldName);
  if (place.element) return SetValueToList(*place.element, value);
  SetValue(place.member, place.targetObj, value);
}

bool TryGetMemberType(const Member& member, const Type*& type) {
  type = member.type;
  return type != nullptr;
}

std::string CreatePath(std::string_view basePath, std::string_view path) {
  return basePath.empty() ? std::string(path) : std::string(basePath) + "/" + std::string(path);
}

Value FindHolder(const Value& targetObject, MemberData& memberData, int flags) {
  if (memberData.Path().empty()) return {};
  const std::vector<std::string_view> segments = Engine::Split(memberData.Path(), "/");
  Value current = targetObject;
  for (std::size_t i = 0; i + 1 < segments.size() && current; ++i) {
    const auto members = current.GetType().Members(flags);
    const auto found = std::find_if(members.begin(), members.end(),
                                    [&](const Member* member) { return member->name == segments[i]; });
    current = GetValue(found == members.end() ? nullptr : *found, current, memberData);
  }
  return current;
}

Arguments GetParameters(const Member& method, MemberData& memberData) {
  Arguments arguments;
  for (std::size_t i = 0; i < method.parameters.size(); ++i) {
    arguments.push_back(memberData.Parameters().at(i).GetValue(method.parameters[i].type));
  }
  return arguments;
}

Value InvokeMethod(const Member& method, const Value& memberObj, MemberData& memberData) {
  return method.Invoke(memberObj, GetParameters(method, memberData));
}

}  // namespace CustomEditor::ReflectionUtils
