#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "application/Application.h"
#include "frame/Clock.h"
#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"
namespace Quenvale::Emberfield::Model {
class TimeManager {
 public:
  float f = 1;
  float DeltaTime() const { return f * Engine::The<Engine::Clock>().FrameTime(); }
  float UnscaledDeltaTime() const { return Engine::The<Engine::Clock>().RealFrameTime(); }
  void SetTimeFactor(float x) { f = x; }
  float TimeFactor() const { return f; }
};
}  // namespace Quenvale::Emberfield::Model
