#pragma once

#include "libs/lists/InfiniteControllers.h"
#include "motion/Motion.h"

namespace Quenvale::GameCore::Features::Quests {

// The list of quests, with room at its top for the block's timer, which slides in and out.
class QuestsVerticalInfiniteController final : public VerticalInfiniteController {
 public:
  void SetTopOffset(float offset);

  void Describe(Engine::Fields& field) override;

 protected:
  void SetupParent(Engine::SceneObject& view, Engine::SceneObject& parent) override;

 private:
  Engine::Ref<Engine::SceneObject> parent;  // of the rows
  Engine::Ref<Engine::SceneObject> timerRect;
  float time = 0.4f;
  Engine::Pace ease = Engine::Ease::OutQuart;
  Engine::Motion animationTween;
};

}  // namespace Quenvale::GameCore::Features::Quests
