#include "retention/daily/ProgressLineController.h"

#include "frame/Wait.h"
#include "retention/daily/DailyLoginFeature.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<ProgressLineController> progressLineControllerType;

}  // namespace

Engine::Task<> ProgressLineController::UpdateSlider() {
  co_await Engine::RealSeconds(0.5f);
  const auto* element = Feature().CurrentElementConfig();
  if (slide.IsRunning() || !element) co_return;
  const int steps = element->DayTimeDuration - 1;
  SlideTo(steps > 0 ? (static_cast<float>(Feature().CurrentDay()) - 1) / static_cast<float>(steps) : 1);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
