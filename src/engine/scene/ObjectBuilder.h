#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "scene/References.h"

namespace Engine {

// Builds scene objects from one document, a scene or a template; see Template.h for its form. First all
// objects and components are made, then the fields are read, so that references find what stands further
// down.
class ObjectBuilder {
 public:
  // References start at the root. It has to be inactive, and to exist as long as the builder.
  ObjectBuilder(std::string document, SceneObject& root) : context(std::move(document), root) {}

  void Build(const Json& node, SceneObject& object);
  void AddChildren(const Json& nodes, SceneObject& parent);
  // Reads the fields, then throws if something was wrong in the whole document.
  void Finish();
  // The same for what no other template uses: its references have to lead somewhere now.
  void FinishWhole();

  // A rectangle where the node says so, otherwise what the template or the parent is.
  static SceneObject::Kind KindOf(const Json& node, const SceneObject& parent);

 private:
  struct Pending {
    Component* component;
    Json fields;
    std::string place;
  };

  void BuildUsed(const Json& node, SceneObject& object);
  void AddComponents(const Json& list, SceneObject& object);
  void Set(const Json& values, SceneObject& object);
  void SetOne(std::string_view key, const Json& value, SceneObject& object);
  void SetPart(std::string_view part, const Json& fields, SceneObject& object, const std::string& place);

  void FindEmptyReferences(SceneObject& object);

  ReferenceContext context;
  std::vector<Pending> pending;
};

}  // namespace Engine
