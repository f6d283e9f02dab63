#include "ui/vibration/Vibration.h"

#include <utility>

#include "application/Application.h"
#include "device/Device.h"

namespace Quenvale::GameCore::Features::Vibration {

bool Vibration::HasVibrator() {
  return Engine::The<Engine::Device>().HasVibrator();
}

void Vibration::Vibrate() {
  constexpr std::int64_t kShortPulse = 200;
  Vibrate(kShortPulse);
}

void Vibration::Vibrate(std::int64_t milliseconds) {
  Vibrate({0, milliseconds}, -1);
}

void Vibration::Vibrate(std::vector<std::int64_t> pattern, int repeat) {
  Engine::The<Engine::Device>().Vibrate(std::move(pattern), repeat);
}

void Vibration::Cancel() {
  Engine::The<Engine::Device>().CancelVibration();
}

}  // namespace Quenvale::GameCore::Features::Vibration
