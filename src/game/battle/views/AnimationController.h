#pragma once

#include <string>
#include <string_view>

#include "events/Lifetime.h"
#include "scene/Ref.h"
#include "skeletons/SkeletonView.h"

namespace Quenvale::Emberfield::ECS {

// Plays the animations of one figure, as fast as the battle goes. After each animation the figure is idle.
class AnimationController {
 public:
  void Init(Engine::SkeletonView& newSkeleton, const std::string& skin,
            const Engine::SkeletonHandle& skeletonData);
  // Starts with the idle animation. Without `skeletonData` the skeleton stays.
  void UpdateView(const std::string& skin, const Engine::SkeletonHandle& skeletonData);

  // Does nothing if the figure has no such animation.
  void SetAnimation(std::string_view animationName, bool loop);
  bool HasAnimation(std::string_view animationName) const { return skeleton->HasAnimation(animationName); }
  float GetAnimationTime(std::string_view animationName) const {
    return skeleton->AnimationLength(animationName);
  }
  void SetTimeScale(float timeScale) { skeleton->SetTimeScale(timeScale); }

  Engine::Lifetime lifetime;

 private:
  Engine::Ref<Engine::SkeletonView> skeleton;
};

}  // namespace Quenvale::Emberfield::ECS
