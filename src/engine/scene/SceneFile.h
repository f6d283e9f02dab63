#pragma once

#include <string>

namespace Engine {

class Scene;

// Builds the objects of "scenes/NAME.json" below the root of a scene that is not active yet. Throws one error
// that names every problem of the file.
void ReadScene(const std::string& name, Scene& scene);

}  // namespace Engine
