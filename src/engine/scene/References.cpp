#include "data/TypeRegister.h"
#include "scene/ObjectBuilder.h"
#include "scene/Ref.h"

namespace Engine {
namespace {

// "Panel/Row:Image": what a document says of the object and component it means.
struct Referred {
  std::string path;
  std::string_view component;  // empty when any will do
  SceneObject* object = nullptr;
};

void Resolve(Field& field, Referred& referred) {
  const auto* context = dynamic_cast<ReferenceContext*>(&field.Context());
  if (!context) return field.AddProblem("only scenes and templates can refer to objects");
  if (field.Given().IsNull()) return;
  if (!field.Given().IsString()) return field.AddWrongKind("a path to an object");

  referred.path = field.Given().ToString();
  const std::string_view path = referred.path;
  const auto colon = path.find(':');
  if (colon != std::string_view::npos) referred.component = path.substr(colon + 1);
  referred.object = context->root.FindPath(path.substr(0, colon));
  if (!referred.object) field.AddProblem("there is nothing at \"" + referred.path + "\"");
}

}  // namespace

void DescribeValue(Field& field, Ref<SceneObject>& reference) {
  if (!field.IsReading()) return;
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
