#pragma once

#include "canvas/CanvasGroup.h"
#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Notifications {

// Lets a toast slide in from above, stay for a while and slide out again, whatever the game's time does.
class NotificationAnimator final : public Engine::Component {
 public:
  Engine::Event<> onHide;

  // From the first moment until the next toast can come.
  bool Animating() const { return animating; }
  void Animate();
  void FinishAnimateForced();

 protected:
  void OnCreated() override;

 private:
  void AnimateHide(bool instant);
  void SetVisible(bool visible);

  bool animating = false;
};

}  // namespace Quenvale::GameCore::Features::Notifications
