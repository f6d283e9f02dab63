#include "retention/daily/ProgressStageController.h"

#include "core/catalogs/ApplicationSettings.h"
#include "core/host/QVGC.h"
#include "frame/Wait.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "retention/daily/DailyLoginFeature.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<ProgressStageController> progressStageControllerType;

}  // namespace

Engine::Task<> ProgressStageController::UpdateSlider() {
  co_await Engine::NextFrame();  // until then the list has no length
  const Engine::Vector2 size = Object().Rect().Size();
  const bool isPortrait =
      ScreenOrientationExtensions::IsPortrait(QVGC::AppSettings()->Screen().targetOrientation);
  const float length = isPortrait ? size.y : size.x;
  const float first = (elementSize * 0.5f + sizeOffset) / length;
  const float step = (elementSize + elementsSpacingSize) / length;
  SlideTo(first + step * (static_cast<float>(Feature().CurrentDay()) - 1));
  animationTime = 0;  // the line only grows slowly the first time
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
