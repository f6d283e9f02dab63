#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Features {

// Lets the icon of a reward breathe and sway, without an end: as long as its view is there.
void RunRewardIconAnimation(const Engine::Component& view, Engine::SceneObject& icon);

}  // namespace Quenvale::GameCore::Features
