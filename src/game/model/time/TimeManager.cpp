#include "game/model/time/TimeManager.h"

#include "application/Application.h"
#include "frame/Clock.h"

namespace Quenvale::Emberfield::Model {

float TimeManager::DeltaTime() const {
  return timeFactor * Engine::The<Engine::Clock>().FrameTime();
}

float TimeManager::FixedDeltaTime() const {
  return timeFactor * Engine::Clock::kFixedStep;
}

float TimeManager::UnscaledDeltaTime() const {
  return Engine::The<Engine::Clock>().RealFrameTime();
}

void TimeManager::SetTimeFactor(float newTimeFactor) {
  timeFactor = newTimeFactor;
  TimeFactorChanged.Raise(timeFactor);
}

}  // namespace Quenvale::Emberfield::Model
