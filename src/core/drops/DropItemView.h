#pragma once

#include "canvas/CanvasGroup.h"
#include "motion/Motion.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::DropItems {

class DropItemData;

// The parts of one icon's flight, in seconds.
struct AnimationSettings {
  float appearPause = 0;  // until the icon appears
  float appearTime = 0;   // for the way to startOffsetPos
  Engine::Vector2 startOffsetPos;
  float waitNextPauseTime = 0;  // for hovering there until all icons have appeared
  float disappearTime = 0;      // for the way to the receiver

  float HalfAppearTime() const { return appearTime * 0.5f; }
  float AlphaDisappearTime() const { return disappearTime * 0.05f; }
};

// One flying icon, which is reused for later drops. Its motions end with their `owner`.
class DropItemView {
 public:
  DropItemView(Engine::SceneObject& viewObject, Engine::Image& mainImage, Engine::CanvasGroup& viewGroup)
      : viewObject(viewObject), mainImage(mainImage), viewGroup(viewGroup) {}
  virtual ~DropItemView() = default;

  Engine::Ref<Engine::SceneObject> viewObject;
  Engine::Ref<Engine::Image> mainImage;
  Engine::Ref<Engine::CanvasGroup> viewGroup;

  // Moves the icon to `receiverPos`, a position in its parent. While the icon hovers, it drifts down by
  // `waitDelta`.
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
