#pragma once

#include <string>

#include "scene/Component.h"
#include "skeletons/SkeletonView.h"

namespace Quenvale::Emberfield::ECS {

// An attack that is drawn as a skeleton, stretched towards its target.
class SkeletalEffect final : public Engine::Component {
 public:
  void Play(Engine::Vector3 targetPosition);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::SkeletonView> skeleton;
  std::string attackAnimationName;
  float squareWidth = 0;  // the skeleton's original width, squared
};

}  // namespace Quenvale::Emberfield::ECS
