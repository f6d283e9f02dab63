#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Views {

// Lets the icon of a reward breathe and sway, as long as its view is there.
void RunIconAnimation(const Engine::Component& view, Engine::SceneObject& icon);

}  // namespace Quenvale::GameCore::Views
