#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "scene/SceneObject.h"

// Documents and scripts can name an object by the end of its path: "Panel/Buy" is the object Buy on a Panel,
// wherever the Panel is.
namespace Engine {

// The objects below the root whose paths end with `path`, roughly in the order of the tree. Of siblings with
// the same name, only the first counts, as in SceneObject::FindPath.
std::vector<SceneObject*> FindAtPathEnd(SceneObject& root, std::string_view path, bool alsoInactive = false);

// A document that refers to scene objects.
class ReferenceContext final : public FieldContext {
 public:
  ReferenceContext(std::string document, SceneObject& root)
      : FieldContext(Manner::Strict, std::move(document)), root(root) {}

  // The object at which the document's paths start.
  SceneObject& root;

  // The object at `path` below `from`, or else the only one there whose path ends with `path`. If there isn't
  // exactly one, reports a problem at `place` and returns null.
  SceneObject* Find(SceneObject& from, std::string_view path, std::string_view place);
};

}  // namespace Engine
