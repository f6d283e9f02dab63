#include "game/battle/views/SkeletalEffect.h"

#include <cmath>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<SkeletalEffect> skeletalEffectType;

}  // namespace

void SkeletalEffect::OnCreated() {
  const float width = skeleton->Bounds().Width();
  squareWidth = width * width;
}

void SkeletalEffect::Play(Engine::Vector3 targetPosition) {
  Engine::Transform& transform = Object().GetTransform();
  const Engine::Vector2 way = targetPosition.Flat() - transform.Position().Flat();

  // The effect ends at the target only if the skeleton was drawn for this distance.
  Engine::Transform& drawn = skeleton->Object().GetTransform();
  const Engine::Vector3 scale = drawn.LocalScale();
  drawn.SetLocalScale({(way.x * way.x + way.y * way.y) / squareWidth, scale.y, scale.z});
  transform.SetLocalRotation({0, 0, Engine::ToDegrees(std::atan(way.y / way.x))});
  skeleton->Play(0, attackAnimationName);
}

void SkeletalEffect::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, skeleton, attackAnimationName);
}

}  // namespace Quenvale::Emberfield::ECS
