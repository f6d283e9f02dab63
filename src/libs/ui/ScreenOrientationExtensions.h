#pragma once

#include "device/Device.h"

namespace Quenvale::GameCore::ScreenOrientationExtensions {

inline bool IsPortrait(Engine::ScreenOrientation orientation) {
  return orientation == Engine::ScreenOrientation::Portrait ||
         orientation == Engine::ScreenOrientation::PortraitUpsideDown;
}

inline bool IsLandscape(Engine::ScreenOrientation orientation) {
  return orientation == Engine::ScreenOrientation::LandscapeLeft ||
         orientation == Engine::ScreenOrientation::LandscapeRight;
}

}  // namespace Quenvale::GameCore::ScreenOrientationExtensions
