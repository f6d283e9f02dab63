#pragma once

#include "canvas/CanvasGroup.h"
#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Notifications {

// Moves a toast in from above and out again, even while the game is paused.
class NotificationAnimator final : public Engine::Component {
 public:
  Engine::Event<> onHide;

  // True from the start of a toast until the next one can come.
  bool Animating() const { return animating; }
  // True from the moment a toast begins to slide out until the next one slides in.
  bool IsLeaving() const { return isLeaving; }
  void Animate();
  void FinishAnimateForced();

 protected:
  void OnCreated() override;

 private:
  void AnimateHide(bool instant);
  void SetVisible(bool visible);

  bool animating = false;
  bool isLeaving = false;
};

}  // namespace Quenvale::GameCore::Features::Notifications
