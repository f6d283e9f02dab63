#pragma once

#include "canvas/CanvasGroup.h"
#include "motion/Motion.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::DropItems {

class DropItemData;

// The course of one icon's flight, in seconds.
struct AnimationSettings {
  float appearPause = 0;  // until it comes out
  float appearTime = 0;   // to where it scatters
  Engine::Vector2 startOffsetPos;
  float waitNextPauseTime = 0;  // that it hovers there, until all are out
  float disappearTime = 0;      // to the receiver

  float HalfAppearTime() const { return appearTime * 0.5f; }
  float AlphaDisappearTime() const { return disappearTime * 0.05f; }
};

// One icon. It is used again and again. Its motions belong to the owner, and end with it.
class DropItemView {
 public:
  DropItemView(Engine::SceneObject& viewObject, Engine::Image& mainImage, Engine::CanvasGroup& viewGroup)
      : viewObject(viewObject), mainImage(mainImage), viewGroup(viewGroup) {}
  virtual ~DropItemView() = default;

  Engine::Ref<Engine::SceneObject> viewObject;
  Engine::Ref<Engine::Image> mainImage;
  Engine::Ref<Engine::CanvasGroup> viewGroup;

  // Ends at the receiver, whose position is one of the view's parent. Waiting, it drifts down by the delta.
  virtual Engine::Motion MoveAnimationSequence(const Engine::Component& owner,
                                               const AnimationSettings& settings, float waitDelta,
                                               Engine::Vector2 receiverPos) const;
  virtual Engine::Motion ScaleAnimationSequence(const Engine::Component& owner,
                                                const AnimationSettings& settings,
                                                const DropItemData& dropItem) const;
  virtual Engine::Motion AlphaAnimationSequence(const Engine::Component& owner,
                                                const AnimationSettings& settings,
                                                const DropItemData& dropItem) const;
};

}  // namespace Quenvale::GameCore::DropItems
