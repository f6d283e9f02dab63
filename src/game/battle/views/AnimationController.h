#pragma once

#include <string>
#include <string_view>

#include "events/Lifetime.h"
#include "scene/Ref.h"
#include "skeletons/SkeletonView.h"

namespace Quenvale::Emberfield::ECS {

// Moves one figure of the battle: it stands idle, does what it is told, and stands idle again, as fast as the
// battle goes.
class AnimationController {
 public:
  void Init(Engine::SkeletonView& newSkeleton, const std::string& skin,
            const Engine::SkeletonHandle& skeletonData);
  // Starts anew. The skeleton stays if there is none given.
  void UpdateView(const std::string& skin, const Engine::SkeletonHandle& skeletonData);

  // Nothing happens if the figure can't do that.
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
