#pragma once

#include "libs/model/IEntity.h"

namespace CustomEditor::Models {

// A record with an identity that is held inside of another document.
class Entity : public IEntity {
 public:
  virtual void Describe(Engine::Fields& field) { DescribeIdentity(field); }

 private:
  std::string_view KindName() const override { return "Entity"; }
};

}  // namespace CustomEditor::Models
