#pragma once

#include <memory>
#include <stdexcept>
#include <typeindex>

#include "data/TypeRegister.h"
#include "libs/model/IEntity.h"

namespace CustomEditor::Models {

// A record with an identity that is held inside of another document.
class Entity : public IEntity {
 public:
  virtual void Describe(Engine::Fields& field) { DescribeIdentity(field); }

  using IEntity::Create;
  // Throws if `type` isn't a registered EntityType, or isn't a T.
  template <class T = Entity>
  static std::unique_ptr<T> Create(std::type_index type) {
    const auto* entry = Engine::TypeRegister<Entity>::Find(type);
    auto made = entry ? entry->make() : nullptr;
    T* wanted = dynamic_cast<T*>(made.get());
    if (!wanted) throw std::runtime_error("No entity can be made of " + Engine::ReadableName(type));
    made.release();
    wanted->GenerateId();
    return std::unique_ptr<T>(wanted);
  }

 private:
  std::string_view KindName() const override { return "Entity"; }
};

// Registers T for Create: const EntityType<Episode> type;
template <class T>
using EntityType = Engine::Entered<Entity, T>;

}  // namespace CustomEditor::Models
