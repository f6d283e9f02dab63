#pragma once

#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/battle/views/ITowerController.h"
#include "motion/Motion.h"
#include "skeletons/SkeletonPart.h"
#include "skeletons/SkeletonView.h"
#include "sound/SoundName.h"

namespace Quenvale::Emberfield::Model {
class TowerManager;
}

namespace Quenvale::Emberfield::ECS {

// The tower with its floors. It grows when a new hero or module needs room, and a prestige leaves one floor.
class TowerController final : public ITowerController {
 public:
  Engine::SceneObject* GetSlotBone(std::int32_t idSlot, SlotType type) const override;
  void SpawnNewFloor(std::int32_t currentFloorAmount, std::int32_t newFloorAmount,
                     SlotType slotType) override;

  // Calls `onEndAnimation` when the animation is over, or at once if there is no such animation. A later
  // animation cancels the call.
  void SetAnimation(std::string_view animationName, bool loop, std::function<void()> onEndAnimation = {});
  void EndAnimation();  // calls the callback now
  bool IsAnimationExist(std::string_view animationName) const {
    return skeleton->HasAnimation(animationName);
  }
  float GetAnimationTime(std::string_view animationName) const {
    return skeleton->AnimationLength(animationName);
  }
  void SetEmptyAnimation() { skeleton->Stop(0); }
  void SetTimeScale(float timeScale) { skeleton->SetTimeScale(timeScale); }

  // Calls `block` after `time` seconds, unless StopDelayCall or another StartDelayCall comes first.
  void StartDelayCall(std::function<void()> block, float time);
  void StopDelayCall() { delayCall.Stop(); }

  void StartPrestige(std::int32_t currentFloorAmount);
  void EndPrestige();
  void StartDamageAnimation();  // it glows for a moment

  Engine::SkeletonView& Skeleton() const { return *skeleton; }
  Engine::Rectangle Rect() const { return skeleton->Bounds(); }  // around all that is shown now
  std::size_t Count() const { return skeletonParts.size(); }
  bool IsEnemy() const { return false; }
  Engine::Vector2 OffsetForMissile() const { return offsetForMissile; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  struct UnitBone {
    std::int32_t idSlot = 0;
    SlotType type{};
    Engine::Ref<Engine::SceneObject> bone;
    void Describe(Engine::Fields& field);
  };
  struct Growth {
    std::int32_t floors;  // that stand by now
    std::int32_t wanted;
    SlotType slotType;  // of the hero or module that waits for them
  };

  void Grow();
  void CompleteFloor();

  Engine::Ref<Engine::SkeletonView> skeleton;
  std::vector<Engine::Ref<Engine::SkeletonPart>> skeletonParts;
  std::vector<UnitBone> unitBones;
  Engine::Vector2 offsetForMissile;
  Engine::SoundName growSound;  // of each floor
  Engine::SoundName prestigeSound;

  Model::TowerManager* towerManager = nullptr;
  Engine::Motion ending;        // of the present animation
  std::function<void()> onEnd;  // of that animation
  Engine::Motion delayCall;
  std::deque<Growth> growths;  // one after the other
  bool isInPrestige = false;
  bool isDamageAnimation = false;
};

}  // namespace Quenvale::Emberfield::ECS
