/*
 * Builds the three motions of one icon: its path, its growth and its fading. They run side by side
 * and start with the same appearPause, so their timing must agree. The path takes appearTime,
 * waitNextPauseTime and disappearTime in turn, and the fading is computed to end with it.
 */
#include "core/drops/DropItemView.h"

namespace Quenvale::GameCore::DropItems {

// Rewards also fly while the game is paused, so all motions run in real time.

Engine::Motion DropItemView::MoveAnimationSequence(const Engine::Component& owner,
                                                   const AnimationSettings& settings, float waitDelta,
                                                   Engine::Vector2 receiverPos) const {
  const Engine::Vector2 scattered = settings.startOffsetPos;
  // The first two legs use anchored coordinates, like startOffsetPos, but the last one uses local
  // coordinates, because Launch converts the receiver's position into the parent's space.
  return Engine::Animate(owner)
      .InRealTime()
      .Pause(settings.appearPause)
      .MoveAnchored(*viewObject, scattered, settings.appearTime)
      .MoveAnchored(*viewObject, {scattered.x, scattered.y - waitDelta}, settings.waitNextPauseTime)
      .MoveLocal(*viewObject, receiverPos, settings.disappearTime)
      .With(Engine::Ease::InExpo);
}

Engine::Motion DropItemView::ScaleAnimationSequence(const Engine::Component& owner,
                                                    const AnimationSettings& settings,
                                                    const DropItemData&) const {
  // Grows from the zero scale that Launch sets, and reaches full size halfway to the scattered
  // point.
  return Engine::Animate(owner)
      .InRealTime()
      .Pause(settings.appearPause)
      .Scale(*viewObject, 1, settings.HalfAppearTime());
}

// The icon has faded out when it arrives.
Engine::Motion DropItemView::AlphaAnimationSequence(const Engine::Component& owner,
                                                    const AnimationSettings& settings,
                                                    const DropItemData&) const {
  // The long pause fills up the path's duration. With times of 0.3, 0.7 and 0.6, the fades take
  // 0.15 and 0.03 and the pause 1.42, which makes 1.6 like the path. A reused icon ended its last
  // flight at 0, so it needs the first fade to be seen again.
  return Engine::Animate(owner)
      .InRealTime()
      .Pause(settings.appearPause)
      .Fade(*viewGroup, 1, settings.HalfAppearTime())
      .Pause(settings.waitNextPauseTime + settings.HalfAppearTime() + settings.disappearTime -
             settings.AlphaDisappearTime())
      .Fade(*viewGroup, 0, settings.AlphaDisappearTime());
}

}  // namespace Quenvale::GameCore::DropItems
