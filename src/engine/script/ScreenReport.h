#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"
#include "scene/SceneObject.h"

namespace Engine {

// What a person sees on the screen. Points are screen pixels from the lower left.

// A point at which a press on this object has an effect; empty if it is hidden, covered or locked.
std::optional<Vector2> FindTapPoint(const SceneObject& object);
// Whether a press at this point has an effect.
bool TakesTap(Vector2 screenPoint);
// Active objects with this name, or with a path that ends like this, usually from back to front.
std::vector<SceneObject*> FindShown(std::string_view nameOrPath);
// The text that the object itself shows, without tags; empty if it shows none.
std::string ShownText(const SceneObject& object);
std::vector<std::string> AllShownTexts();
// Lists all visible UI objects, or those at and below `nameOrPath`: name, path, rectangle (pixels from the
// upper left), text, and whether they take a tap. For texts, also the letters' size on the canvas, and
// whether all of them fit in.
Json DescribeScreen(std::string_view nameOrPath = {});

}  // namespace Engine
