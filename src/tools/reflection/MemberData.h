#pragma once

#include <string>
#include <utility>
#include <vector>

#include "tools/reflection/Members.h"
#include "tools/utils/ParseExtensions.h"

namespace Tools {

// What a document keeps of a member: the way to it, and what a method is to be called with.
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

  const std::string& Path() const { return path; }  // names from the outermost type on, between slashes
  const std::vector<TParameter>& Parameters() const { return parameters; }
  std::vector<TParameter>& Parameters() { return parameters; }
  // None if the program has no such type any more.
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

  // Read as its type; one from a document has none, and takes the given one.
  Tools::Value GetValue(const Tools::Type* givenType = nullptr) {
    if (!type) type = givenType;
    return type ? Tools::ParseExtensions::ParseEntered(value, *type) : Tools::Value();
  }

  // For the next to be entered: without the value.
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
