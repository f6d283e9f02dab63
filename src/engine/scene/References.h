#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "scene/SceneObject.h"

// How documents and scripts name objects of a scene: by the end of their path, as far as it takes to tell
// them apart. "Panel/Buy" is the Buy on a Panel, wherever that stands.
namespace Engine {

// All that stand at the end of such a path, from the root down, in the order of the tree.
std::vector<SceneObject*> FindAtPathEnd(SceneObject& root, std::string_view path, bool alsoInactive = false);

// A document that refers to objects.
class ReferenceContext final : public FieldContext {
 public:
  ReferenceContext(std::string document, SceneObject& root)
      : FieldContext(Manner::Strict, std::move(document)), root(root) {}

  // Where the references of the document start.
  SceneObject& root;

  // What the document means by a path: what stands there from the given object on, otherwise the only one at
  // its end. None or several are a problem of the place.
  SceneObject* Find(SceneObject& from, std::string_view path, std::string_view place);
};

}  // namespace Engine
