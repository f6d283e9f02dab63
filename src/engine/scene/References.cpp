#include "scene/References.h"

#include "data/TypeRegister.h"

namespace Engine {
namespace {

void CollectAtPathEnd(SceneObject& start, std::string_view path, bool alsoInactive,
                      std::vector<SceneObject*>& found) {
  if (start.IsDestroyed() || !(alsoInactive || start.IsActive())) return;
  SceneObject* end = start.FindPath(path);
  if (end && (alsoInactive || end->IsActive())) found.push_back(end);
  for (std::size_t i = 0; i < start.ChildCount(); ++i) {
    CollectAtPathEnd(start.Child(i), path, alsoInactive, found);
  }
}

// A reference in a document, such as "Panel/Row:Image", and the object at its path.
struct Referred {
  std::string path;
  std::string_view component;  // empty if any will do
  SceneObject* object = nullptr;
};

void Resolve(Field& field, Referred& referred) {
  auto* context = dynamic_cast<ReferenceContext*>(&field.Context());
  if (!context) return field.AddProblem("only scenes and templates can refer to objects");
  if (field.Given().IsNull()) return;
  if (!field.Given().IsString()) return field.AddWrongKind("a path to an object");

  referred.path = field.Given().ToString();
  const std::string_view path = referred.path;
  const auto colon = path.find(':');
  if (colon != std::string_view::npos) referred.component = path.substr(colon + 1);
  referred.object = context->Find(context->root, path.substr(0, colon), field.Place());
}

}  // namespace

std::vector<SceneObject*> FindAtPathEnd(SceneObject& root, std::string_view path, bool alsoInactive) {
  std::vector<SceneObject*> found;
  CollectAtPathEnd(root, path, alsoInactive, found);
  return found;
}

SceneObject* ReferenceContext::Find(SceneObject& from, std::string_view path, std::string_view place) {
  if (SceneObject* exact = from.FindPath(path)) return exact;
  const auto found = FindAtPathEnd(from, path, true);
  if (found.size() == 1) return found.front();
  const std::string name = '"' + std::string(path) + '"';
  AddProblem(place, found.empty()
                        ? "there is nothing at " + name
                        : name + " may be \"" + found[0]->Path() + "\" or \"" + found[1]->Path() + '"');
  return nullptr;
}

void AddEmptyReference(Field& field) {
  field.AddProblem("leads nowhere, and is no OptionalRef");
}

void DescribeValue(Field& field, Ref<SceneObject>& reference) {
  if (!field.IsReading()) {
    if (!reference) AddEmptyReference(field);
    return;
  }
  Referred referred;
  Resolve(field, referred);
  reference = referred.object;
}

void FindReferred(Field& field, const std::type_info& wanted, const std::function<bool(Component&)>& fits) {
  Referred referred;
  Resolve(field, referred);
  if (!referred.object) return;
  for (const auto& each : referred.object->Components()) {
    Component& component = *each;
    const bool isNamed =
        referred.component.empty() || IsShortFor(referred.component, ReadableName(typeid(component)));
    if (isNamed && fits(component)) return;
  }
  field.AddProblem("there is no " + ReadableName(wanted) + " at \"" + referred.path + "\"");
}

}  // namespace Engine
