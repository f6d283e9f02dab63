#include "game/battle/views/WorldCameraController.h"

#include <algorithm>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<WorldCameraController> type;

// The battle is laid out for a camera of this size at this height. What a taller screen has more of is sky.
constexpr float kBaseSize = 1333;
constexpr float kBaseYOffset = 1800;

}  // namespace

void WorldCameraController::OnStart() {
  const float size = worldCamera->OrthographicSize();
  offset = size * (kBaseYOffset / size);

  Engine::Transform& transform = worldCamera->Object().GetTransform();
  Engine::Vector3 position = transform.Position();
  position.y = std::min(size * kBaseYOffset / kBaseSize, size + kBaseYOffset - kBaseSize);
  transform.SetPosition(position);

  GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Add(this);
}

void WorldCameraController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, worldCamera);
}

}  // namespace Quenvale::Emberfield::ECS
