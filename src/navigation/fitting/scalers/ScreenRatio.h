#pragma once

#include <algorithm>

#include "application/Application.h"
#include "pictures/Screen.h"

namespace Quenvale::GameCore::Scaling {

// How many times wider and higher the screen is than the reference.
inline Engine::Vector2 ScreenRatio(Engine::Vector2 reference) {
  const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
  return {screen.x / reference.x, screen.y / reference.y};
}

// The largest factor at which the whole reference fits the screen.
inline float SmallerScreenRatio(Engine::Vector2 reference) {
  const Engine::Vector2 ratio = ScreenRatio(reference);
  return std::min(ratio.x, ratio.y);
}

}  // namespace Quenvale::GameCore::Scaling
