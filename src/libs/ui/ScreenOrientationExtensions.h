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

// Which of their two layouts screens have: the wide one, or else the upright one. The settings say so, and
// not the window, so it holds as long as the program runs.
inline bool InLandscapeOrientation() {
  return ScreenOrientationExtensions::IsLandscape(QVGC::AppSettings()->Screen().targetOrientation);
}

}  // namespace Quenvale::GameCore
