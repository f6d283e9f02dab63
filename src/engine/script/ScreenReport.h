#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"
#include "scene/SceneObject.h"

namespace Engine {

// What a person who looks at the screen sees, for scripts and tests. Points are screen pixels from the lower
// left.

// Where a press reaches this object and something takes it; none if it is hidden, covered or locked.
std::optional<Vector2> FindTapPoint(const SceneObject& object);
// Whether anything takes a press there.
bool TakesTap(Vector2 screenPoint);
// Everything on the screen that bears the name, or that stands at the end of such a path, from back to front.
std::vector<SceneObject*> FindShown(std::string_view nameOrPath);
// The text that the object itself shows, without tags; empty if it shows none.
std::string ShownText(const SceneObject& object);
std::vector<std::string> AllShownTexts();
// Name, path, rectangle (pixels from the upper left), text and whether it takes a tap, of all that is
// visible; of texts also how large their letters are on the canvas, and whether all of them fit in.
Json DescribeScreen(std::string_view nameOrPath = {});

}  // namespace Engine
