#pragma once

#include "core/catalogs/ApplicationSettings.h"
#include "core/host/QVGC.h"

namespace Quenvale::GameCore {

namespace ScreenOrientationExtensions {

inline bool IsPortrait(Engine::ScreenOrientation orientation) {
  return orientation == Engine::ScreenOrientation::Portrait ||
         orientation == Engine::ScreenOrientation::PortraitUpsideDown;
}

inline bool IsLandscape(Engine::ScreenOrientation orientation) {
  return orientation == Engine::ScreenOrientation::LandscapeLeft ||
         orientation == Engine::ScreenOrientation::LandscapeRight;
}

}  // namespace ScreenOrientationExtensions

// Whether screens use their wide layout, not the upright one. This depends on the settings, not on the
// window, so it doesn't change while the program runs.
inline bool InLandscapeOrientation() {
  return ScreenOrientationExtensions::IsLandscape(QVGC::AppSettings()->Screen().targetOrientation);
}

}  // namespace Quenvale::GameCore
