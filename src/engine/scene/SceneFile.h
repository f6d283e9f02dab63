#pragma once

#include <string>

namespace Engine {

class SceneObject;

// Builds the objects of "scenes/NAME.json" below the root, which is not active yet. Throws an error that
// names the problems of the file.
void ReadScene(const std::string& name, SceneObject& root);

}  // namespace Engine
