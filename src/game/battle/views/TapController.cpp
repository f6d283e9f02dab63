#include "game/battle/views/TapController.h"

#include <algorithm>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TapController> tapControllerType;

}  // namespace

void TapController::Play() {
  for (const auto& system : tapParticles) system->Play();
}

float TapController::Duration() const {
  float duration = 0;
  for (const auto& system : tapParticles) {
    duration = std::max(duration, system->settings.duration + system->settings.delay);
  }
  return duration;
}

void TapController::OnFrame() {
  if (std::ranges::none_of(tapParticles, [](const auto& system) { return system->IsAlive(); })) Destroy();
}

}  // namespace Quenvale::Emberfield::ECS
