#pragma once

#include <string>
#include <utility>
#include <vector>

#include "tools/reflection/Members.h"
#include "tools/utils/ParseExtensions.h"

namespace Tools {

// What a document keeps about a member: the path to it, and the arguments if it is a method.
template <class TParameter>
class MemberDataOf {
 public:
  MemberDataOf() = default;
  MemberDataOf(std::string path, std::vector<TParameter> parameters, const Type* returnType,
               const Attribute* attribute)
      : path(std::move(path)),
        returnTypeName(returnType ? returnType->Name() : std::string()),
        parameters(std::move(parameters)),
        attribute(attribute) {}

  const std::string& Path() const { return path; }  // names of members, separated by slashes
  const std::vector<TParameter>& Parameters() const { return parameters; }
  std::vector<TParameter>& Parameters() { return parameters; }
  // Null if there is no type with this name.
  const Type* ReturnType() const { return Type::Find(returnTypeName); }

  // The attribute by which the member was found; a document doesn't keep it.
  template <class T>
  const T* GetAttribute() const {
    return dynamic_cast<const T*>(attribute);
  }
  template <class T>
  bool HasAttribute() const {
    return GetAttribute<T>() != nullptr;
  }

  MemberDataOf Clone() const {
    MemberDataOf copy = *this;
    for (TParameter& parameter : copy.parameters) parameter = parameter.Clone();
    return copy;
  }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, path, returnTypeName, parameters); }

 private:
  std::string path;
  std::string returnTypeName;
  std::vector<TParameter> parameters;
  const Attribute* attribute = nullptr;
};

}  // namespace Tools

namespace CustomEditor {

// An argument as a person has entered it.
class MemberParameter {
 public:
  MemberParameter() = default;
  MemberParameter(const Tools::Type* type, std::string parameterName)
      : type(type), name(std::move(parameterName)) {}

  std::string value;

  const std::string& Name() const { return name; }
  const Tools::Type* GetType() const { return type; }
  void SetType(const Tools::Type* newType) { type = newType; }

  // Reads the text as the parameter's type. A parameter from a document has none, and takes `givenType`.
  Tools::Value GetValue(const Tools::Type* givenType = nullptr) {
    if (!type) type = givenType;
    return type ? Tools::ParseExtensions::ParseEntered(value, *type) : Tools::Value();
  }

  // A copy without the value, for the next input.
  MemberParameter Clone() const { return {type, name}; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, value); }

 private:
  const Tools::Type* type = nullptr;
  std::string name;
};

using MemberData = Tools::MemberDataOf<MemberParameter>;

}  // namespace CustomEditor

namespace ToolsCollection {

// An argument as a person has entered it.
class MemberParameter {
 public:
  std::string value;

  Tools::Value GetValue(const Tools::Type& type) const { return ParseExtensions::ValueParse(value, type); }
  MemberParameter Clone() const { return *this; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, value); }
};

using MemberData = Tools::MemberDataOf<MemberParameter>;

}  // namespace ToolsCollection
