#pragma once

#include <vector>

#include "frame/Routine.h"
#include "motion/Motion.h"
#include "retention/wheel/screen/Sector.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// While nobody plays, colours move around the wheel. Once a roll is paid for, everything invites the player
// to spin.
class LuckyWheelAnimator final : public Engine::Component {
 public:
  void SetData(std::vector<Engine::Ref<Sector>> newSectors) { sectors = std::move(newSectors); }
  void SetPrepared(bool isPrepared);  // whether a paid roll waits

  void StartTitleAnimation();
  void ResetTitleAnimation();
  void StartIdleAnimation();
  void StopAllAnimations();  // of pointer, wheel and sectors
  void ResetPointerAnimation();
  // The pointer jumps over the edge of a sector. Calls during the jump do nothing.
  void StartPointerCollideAnimation(bool clockwise, float time);

  // Lets the wheel coast after a finger has pushed it without a paid roll. The buttons for paying pulse a
  // while longer.
  void StartHandAnimation(float deltaDistance, bool invertRotation);
  void StartButtonHandInAnimation();
  void StopAllButtonsAnimation();

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Task<> ChaseColors();
  Engine::Task<> PulseIcons();
  Engine::Task<> SwingInvitingly();
  void SwingPointer();
  Engine::Motion SwingWheel();
  float StartWheelHandAnimation(float deltaDistance, bool invertRotation);
  void StartButtonHandOffAnimation(float time);

  Engine::Ref<Engine::SceneObject> pointerRect;
  Engine::Ref<Engine::SceneObject> wheelRect;
  Engine::Ref<Engine::SceneObject> titleRect;
  std::vector<Engine::Ref<Engine::SceneObject>> buttonRectsArray;
  float titleScaleSize = 1.04f;
  float titlePreparedScaleSize = 1.3f;
  float titleTime = 0.8f;
  float titlePreparedTime = 0.4f;
  float preparedDelay = 0.8f;
  float elementsScaleSize = 1.3f;
  float preparedElementsScaleSize = 1.3f;
  float minCollideAnimationTime = 0.9f;
  float maxCollideAnimationTime = 2.5f;
  float buttonsAnimationLowScale = 1.1f;
  float buttonsAnimationTopScale = 1.15f;

  std::vector<Engine::Ref<Sector>> sectors;
  std::size_t currentElementPos = 0;
  bool prepared = false;
  Engine::Routine idle;
  Engine::Routine icons;
  Engine::Motion title;
  Engine::Motion pointer;
  Engine::Motion collision;
  Engine::Motion wheel;
  Engine::Motion resting;  // until the idle animation goes on
  std::vector<Engine::Motion> buttons;
  Engine::Motion buttonsEnd;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
