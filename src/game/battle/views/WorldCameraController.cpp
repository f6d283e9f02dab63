#include "game/battle/views/WorldCameraController.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<WorldCameraController> worldCameraControllerType;

// The battle is laid out for a camera of this size at this height. What a taller screen has more of is sky.
constexpr float kBaseSize = 1333;
constexpr float kBaseYOffset = 1800;

constexpr float kShakeTime = 0.4f;
constexpr float kShakeHeight = 22;
constexpr float kShakes = 4;

}  // namespace

void WorldCameraController::OnStart() {
  const float size = worldCamera->OrthographicSize();
  offset = size * (kBaseYOffset / size);

  Engine::Transform& transform = worldCamera->Object().GetTransform();
  Engine::Vector3 position = transform.Position();
  position.y = std::min(size * kBaseYOffset / kBaseSize, size + kBaseYOffset - kBaseSize);
  transform.SetPosition(position);
  place = position;

  GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Add(this);
}

void WorldCameraController::Shake() {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .Number(1, 0, kShakeTime,
              [this](float strength) {
                const float height =
                    kShakeHeight * strength * std::sin(kShakes * 2 * std::numbers::pi_v<float> * strength);
                worldCamera->Object().GetTransform().SetPosition(place + Engine::Vector3{0, height, 0});
              })
      .With(Engine::Ease::Linear);
}

void WorldCameraController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, worldCamera);
}

}  // namespace Quenvale::Emberfield::ECS
