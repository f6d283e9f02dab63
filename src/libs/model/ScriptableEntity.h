#pragma once

#include "libs/model/IEntity.h"
#include "libs/model/ScriptableData.h"

namespace CustomEditor::Models {

// A record with an identity that is a settings document of its own.
class ScriptableEntity : public ScriptableData, public IEntity {
 public:
  void Describe(Engine::Fields& field) override { DescribeIdentity(field); }

  void MarkAsClone() override {
    ScriptableData::MarkAsClone();
    IEntity::MarkAsClone();
  }
  void RemoveCloneSuffix() override {
    ScriptableData::RemoveCloneSuffix();
    IEntity::RemoveCloneSuffix();
  }

  using IEntity::Create;
  // Throws if `type` isn't a registered settings type, or isn't a T.
  template <class T = ScriptableEntity>
  static std::unique_ptr<T> Create(std::type_index type) {
    auto made = ScriptableData::Create<T>(type);
    if (!made)
      throw std::runtime_error(Engine::ReadableName(type) + " is no " + Engine::ReadableName(typeid(T)));
    made->GenerateId();
    return made;
  }

 private:
  std::string_view KindName() const override { return "Scriptable Entity"; }
};

}  // namespace CustomEditor::Models
