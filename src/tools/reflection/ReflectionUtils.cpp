#include "tools/reflection/ReflectionUtils.h"

#include <algorithm>
#include <stdexcept>

#include "data/Settings.h"

namespace Tools::ReflectionUtils {

const Member* GetMethod(const Type& type, std::string_view methodName, const Arguments& parameters,
                        int flags) {
  for (const Member* member : type.Members(flags)) {
    if (member->IsMethod() && member->name == methodName && member->parameters.size() == parameters.size()) {
      return member;
    }
  }
  return nullptr;
}

const Member& Need(const Member* method, const Type& type, std::string_view what) {
  if (method) return *method;
  throw std::invalid_argument(type.Name() + " has no method \"" + std::string(what) +
                              "\" for these arguments");
}

Value InvokeMethod(const Value& object, std::string_view methodName, const Arguments& parameters) {
  const Type& type = object.GetType();
  return Need(GetMethod(type, methodName, parameters), type, methodName).Invoke(object, parameters);
}

Value InvokeStaticMethod(const Type& type, std::string_view methodName, const Arguments& parameters) {
  return Need(GetMethod(type, methodName, parameters, flattenFlags), type, methodName).Invoke({}, parameters);
}

Value InvokeStaticGenericMethod(const Type& type, std::string_view methodName, const Arguments& parameters) {
  return Need(GetMethod(type, methodName, parameters, baseFlags), type, methodName).Invoke({}, parameters);
}

}  // namespace Tools::ReflectionUtils

namespace CustomEditor::ReflectionUtils {

std::vector<const Type*> FindChildTypesOf(std::string_view typeName) {
  std::vector<const Type*> types = GetAllTypes();
  std::erase_if(types, [&](const Type* type) {
    return type->IsAbstract() || !type->Base() ||
           type->Base()->ShortName().find(typeName) == std::string_view::npos;
  });
  return types;
}

}  // namespace CustomEditor::ReflectionUtils

namespace ToolsCollection::ReflectionUtils {

bool ComparisonParameters(const std::vector<Tools::Parameter>& parameterInfos, const Arguments& parameters) {
  return parameters.size() >= parameterInfos.size() &&
         std::equal(
             parameterInfos.begin(), parameterInfos.end(), parameters.begin(),
             [](const Tools::Parameter& parameter, const Value& given) { return parameter.Fits(given); });
}

Value CreateInstance(const Type& type, const Arguments& arguments) {
  if (const auto* settings = Engine::TypeRegister<Engine::SettingsObject>::Find(type.Index()))
    return settings->make();
  if (Value made = type.Create(arguments)) return made;
  throw std::invalid_argument("no " + type.Name() + " can be made of these arguments");
}

}  // namespace ToolsCollection::ReflectionUtils
