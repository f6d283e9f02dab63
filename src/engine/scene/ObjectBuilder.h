#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "scene/References.h"

namespace Engine {

// Builds scene objects from the document of a scene or a template (see Template.h). All components are
// created before their fields are read, so that references can name objects further down.
class ObjectBuilder {
 public:
  // Paths start at the root, which must be inactive and outlive the builder.
  ObjectBuilder(std::string document, SceneObject& root) : context(std::move(document), root) {}

  void Build(const Json& node, SceneObject& object);
  void AddChildren(const Json& nodes, SceneObject& parent);
  // Reads the components' fields, then throws if anything in the document was wrong.
  void Finish();
  // Like Finish, but also throws if a required reference is empty. Not for a template inside another
  // document, which may still set it.
  void FinishWhole();

  // What the node's "rect" or "transform" says, or else the kind of its template or parent.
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
