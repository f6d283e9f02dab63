#include "game/battle/views/AnimationController.h"

#include "game/model/IGameMediator.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

constexpr std::string_view kIdle = "idle";

}  // namespace

void AnimationController::Init(Engine::SkeletonView& newSkeleton, const std::string& skin,
                               const Engine::SkeletonHandle& skeletonData) {
  skeleton = newSkeleton;
  UpdateView(skin, skeletonData);

  Model::TimeManager& timeManager = TheGame().TimeManager();
  timeManager.TimeFactorChanged.Remove(*this);
  timeManager.TimeFactorChanged.Add(*this, &AnimationController::SetTimeScale);
  SetTimeScale(timeManager.TimeFactor());
}

void AnimationController::UpdateView(const std::string& skin, const Engine::SkeletonHandle& skeletonData) {
  skeleton->SetSkeleton(skeletonData ? skeletonData : skeleton->GetSkeleton(), skin);
  skeleton->Play(0, kIdle, true);
}

void AnimationController::SetAnimation(std::string_view animationName, bool loop) {
  if (!HasAnimation(animationName)) return;
  skeleton->Stop(1);
  skeleton->Play(0, animationName, loop);
  skeleton->Queue(0, kIdle, true);
}

}  // namespace Quenvale::Emberfield::ECS
